/*
 * Gives the code constants for the dotted paths that ConfigModel::getConfigParam() looks up. A
 * path is made of the element names below the root of the XML file, so "pages.faq.Tours" is the
 * element Tours inside faq inside pages. The lookup is case-sensitive and goes by the text in
 * quotes, not by the name of the constant. A text that matches no element raises no error: the
 * caller gets an empty or a null string.
 */
#pragma once

#include "base/name.h"

/// The keys by which the entries of the configuration file are asked for.
namespace mj::ConfigEnum {

namespace urls {
// ConfigModel::setData() reads Root, RootS and Assets by the same paths written out as literals,
// so a changed path has to be changed there too.
inline constexpr Name Root{u"urls.Root"};
inline constexpr Name RootS{u"urls.RootS"};
inline constexpr Name Assets{u"urls.Assets"};
inline constexpr Name AvUploadImg{u"urls.AvUploadImg"};
inline constexpr Name AvNoImage{u"urls.AvNoImage"};
inline constexpr Name AvPathToZip{u"urls.AvPathToZip"};
}

/// Web pages, relative to the root of the web site.
namespace pages {
// CoreSettings::getConfigPageUrl() puts urls.Root directly in front of the entry and adds no
// slash. For a page that the file lacks, the result is the bare root address.
inline constexpr Name AasFaq{u"pages.AasFaq"};
inline constexpr Name News{u"pages.News"};
inline constexpr Name BugReportHidden{u"pages.BugReportHidden"};
inline constexpr Name ChipsDiscount{u"pages.ChipsDiscount"};
inline constexpr Name SignUp{u"pages.SignUp"};
inline constexpr Name GameArchive{u"pages.GameArchive"};
inline constexpr Name BannerFB{u"pages.BannerFB"};
inline constexpr Name BeltsInfo{u"pages.BeltsInfo"};
inline constexpr Name BugReport{u"pages.BugReport"};
inline constexpr Name Buy{u"pages.Buy"};
inline constexpr Name CompareMembership{u"pages.CompareMembership"};
inline constexpr Name CreateGuild{u"pages.CreateGuild"};
inline constexpr Name Deposit{u"pages.Deposit"};
inline constexpr Name HowToPlay{u"pages.HowToPlay"};
inline constexpr Name OfficialTours{u"pages.OfficialTours"};
inline constexpr Name OfficialTourRegistration{u"pages.OfficialTourRegistration"};
inline constexpr Name OfficialTourResults{u"pages.OfficialTourResults"};
inline constexpr Name OfficialTourRules{u"pages.OfficialTourRules"};
inline constexpr Name OfficialTourSeats{u"pages.OfficialTourSeats"};
inline constexpr Name PersonalPage{u"pages.PersonalPage"};
inline constexpr Name ReferFriend{u"pages.ReferFriend"};
inline constexpr Name ReferredFriends{u"pages.ReferredFriends"};
inline constexpr Name SubscriptionManage{u"pages.SubscriptionManage"};
inline constexpr Name Subsription{u"pages.Subsription"};
inline constexpr Name TourSchedule{u"pages.TourSchedule"};
inline constexpr Name TransactionSecurity{u"pages.TransactionSecurity"};
inline constexpr Name TermsAndConditions{u"pages.TermsAndConditions"};
inline constexpr Name PrivacyPolicy{u"pages.PrivacyPolicy"};
inline constexpr Name UploadTrace{u"pages.UploadTrace"};
inline constexpr Name Withdraw{u"pages.Withdraw"};
inline constexpr Name HotKeys{u"pages.HotKeys"};
inline constexpr Name ForgotPassword{u"pages.ForgotPassword"};

namespace faq {
// The constant and its path have different names here: faq::Root reads the entry Account.
inline constexpr Name Root{u"pages.faq.Account"};
inline constexpr Name Community{u"pages.faq.Community"};
inline constexpr Name Fairness{u"pages.faq.Fairness"};
inline constexpr Name Financial{u"pages.faq.Financial"};
inline constexpr Name General{u"pages.faq.General"};
inline constexpr Name JoinAGame{u"pages.faq.JoinAGame"};
inline constexpr Name QfAccount{u"pages.faq.QfAccount"};
inline constexpr Name TechSupport{u"pages.faq.TechSupport"};
inline constexpr Name Tours{u"pages.faq.Tours"};
inline constexpr Name FaqRatingFormula{u"pages.faq.FaqRatingFormula"};
}

namespace rules {
// The constants here have the same names as those in scoring, so the namespace decides which of
// the two pages is meant.
inline constexpr Name AM{u"pages.rules.AM"};
inline constexpr Name CO{u"pages.rules.CO"};
inline constexpr Name EC{u"pages.rules.EC"};
inline constexpr Name HK{u"pages.rules.HK"};
inline constexpr Name RCR{u"pages.rules.RCR"};
inline constexpr Name TW{u"pages.rules.TW"};
}

namespace scoring {
inline constexpr Name AM{u"pages.scoring.AM"};
inline constexpr Name CO{u"pages.scoring.CO"};
inline constexpr Name EC{u"pages.scoring.EC"};
inline constexpr Name HK{u"pages.scoring.HK"};
inline constexpr Name RCR{u"pages.scoring.RCR"};
inline constexpr Name TW{u"pages.scoring.TW"};
}
}

}
