/*
 * Holds a game's name and link for the skin, copies the link on request and turns both ways of
 * closing into one CLOSE event.
 */
#include "lobby/popups/archivelinkpopup.h"

#include "settings/device/platform.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"

namespace mj {

ArchiveLinkPopup::ArchiveLinkPopup(View* parent)
    : MPanel(parent)
{
    setTitle(Res::getValue("Lobby.MainMenu.Archive.Caption"));
    setShowCloseButton(true);
    listen(CLOSE_CLICKED, this, [this](Event&) { submit(); });
}

// The fields are written directly, which notifies nobody, so the signal has to follow both.
void ArchiveLinkPopup::show(const QString& name, const QString& address)
{
    gameName = name;
    link = address;
    Q_EMIT changed();
}

// The flag tells the skin that the link was copied.
void ArchiveLinkPopup::copyLink()
{
    Platform::instance().copyToClipboard(link);
    m_isCopied = true;
    Q_EMIT changed();
}

void ArchiveLinkPopup::submit()
{
    dispatch(EventExt(EventExt::CLOSE));
}

}
