/*
 * Derives the label, icon and skin state of a fee or prize from its inputs. A changed input leads
 * to invalidate(), which books at most one commit() at a time. That computes all three and then
 * emits committed(), the signal on which label and icon are read anew.
 */
#include "controls/forms/feefield.h"

#include "base/scheduler.h"
#include "base/stringutil.h"
#include "controls/popups/zalert.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"

namespace mj {

namespace {

namespace Currency = Enum::CurrencyTypes;

QString iconOf(int currency)
{
    return currency == Currency::ReradeVuze   ? "reradeVuze"
           : currency == Currency::GoldenCoin ? "goldenCoin"
                                              : "";
}

QString amount(int currency, double value)
{
    switch (currency) {
    case Currency::ReradeVuze:
    case Currency::GoldenCoin:
        return FormattersLib::chipsFormatter().format(value);
    case Currency::Usd:
        return FormattersLib::moneyFormatter().format(value);
    case Currency::NoCurrency:
        return "-";
    default:
        return QString("UNK(%1)").arg(currency);
    }
}

}

FeeField::FeeField(View* parent)
    : View(parent)
{
    setState("Simple_Text");
    connect(this, &FeeField::inputChanged, this, &FeeField::invalidate);
    // Without this a field whose inputs keep their defaults would never get a label.
    invalidate();
}

void FeeField::invalidate()
{
    if (!m_commit) m_commit = Scheduler::nextFrame(this, [this] { commit(); });
}

void FeeField::commit()
{
    // Reset first, so that an input changed during this run books another one.
    m_commit = 0;
    const bool isOfficial = m_officialTourId > 0;
    // An official tournament with value 0 shows the heading and no icon; with 500 it shows that
    // number, bypassing the currency's formatter, and has an icon if the currency has one.
    const bool isHeading = isOfficial && m_value == 0;
    m_feeIcon = isHeading ? QString() : iconOf(m_currencyType);
    m_feeLabel = isHeading    ? m_prizeHeading
                 : isOfficial ? StringUtil::text(m_value)
                              : amount(m_currencyType, m_value);
    const bool isPlain = m_currencyType == Currency::Usd || m_currencyType == Currency::NoCurrency;
    setState(isHeading    ? "Official_Text"
             : isOfficial ? "Official_TextWithIcon"
             : isPlain    ? "Simple_Text"
                          : "Simple_TextWithIcon");
    Q_EMIT committed();
}

void FeeField::showDescription()
{
    ZAlert::show(m_description, Res::getValue("UI.Headers.PrizeFund"));
}

}
