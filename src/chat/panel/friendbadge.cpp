/*
 * Fills a contact's card in one go: setFriend() replaces name, picture, status and belts, then a
 * single signal makes the view read them all again.
 */
#include "chat/panel/friendbadge.h"

#include "avatars/picture/avatarloader.h"
#include "settings/texts/res.h"

namespace mj {

FriendBadge::FriendBadge(View* parent)
    : View(parent)
    , m_avatar(new MUserAvatar(new AvatarLoader, this))
{
}

// Wraps the belts as variants, the form in which QML can take the list.
QVariantList FriendBadge::beltCells() const
{
    QVariantList cells;
    for (PlayerBelt* belt : m_belts)
        cells.append(QVariant::fromValue(belt));
    return cells;
}

void FriendBadge::setFriend(const FriendAndChatModel& contact)
{
    m_name = contact.name();
    m_avatar->setUserData(QVariantMap{{"userId", contact.id()}});
    const auto& online = contact.onlineInformation();
    const QString table = online ? online->status().gameName : QString();
    m_status = table.isEmpty() ? QString() : Res::labelled(Res::getValue("Chat.Status.InGame"), table);

    // The list is emptied before the belts are disposed of, so it never holds a belt that is
    // already gone.
    for (PlayerBelt* belt : std::exchange(m_belts, {}))
        belt->dispose();
    // A contact without a friend model ends up with no belts, even if the previous one had some.
    if (contact.friendModel()) {
        for (const auto& rating : contact.friendModel()->rating()->ratings()) {
            auto* belt = new PlayerBelt(this);
            belt->setStyleName("friend");
            belt->setBelt2(rating->belt(), rating->gameType());
            belt->setRating(rating->rating());
            belt->setRank(rating->rank());
            m_belts.append(belt);
        }
    }
    Q_EMIT friendChanged();
}

}
