/*
 * Gathers the shown texts that don't fit their labels, then keeps those containing a piece of the
 * app's own texts. Reading the language file is put off until there is a candidate.
 */
#include "cutofftexts.h"

#include "settings/device/platform.h"
#include "settings/texts/res.h"

#include <QFile>
#include <QQuickItem>
#include <QRegularExpression>

using namespace mj;

namespace {

/// What stands between the placeholders of the texts.
QStringList ownWords()
{
    static const QRegularExpression gap(R"(%+\w+%+|\{\d\}|\\n|<[^>]*>)");
    QFile bundle(Platform::instance().dataDir() + "/texts/" + Res::locale() + "/Resources.properties");
    QStringList words;
    if (!bundle.open(QIODevice::ReadOnly)) return words;
    // Everything behind the first equals sign is the text, further equals signs included; a line
    // without one yields nothing.
    for (const QString& line : QString::fromUtf8(bundle.readAll()).split('\n'))
        for (const QString& piece : line.section('=', 1).split(gap))
            if (piece.trimmed().toUtf8().size() > 3) words << piece.trimmed();
    return words;
}

bool isCutOff(const QQuickItem& label)
{
    return label.property("truncated").toBool() ||
           label.property("contentWidth").toReal() > label.width() + 1;
}

void collect(const QQuickItem& item, QStringList& texts)
{
    // A hidden or fully transparent item hides its children too, so the whole branch is skipped.
    if (!item.isVisible() || item.opacity() == 0) return;
    if (item.inherits("QQuickText") && isCutOff(item)) texts << item.property("text").toString();
    for (const QQuickItem* child : item.childItems())
        collect(*child, texts);
}

}

QStringList cutOffTexts(const QQuickItem& root)
{
    QStringList texts;
    collect(root, texts);
    if (texts.isEmpty()) return texts;
    texts.removeDuplicates();
    // The words are loaded once, when the lambda is made, and not for each text.
    texts.removeIf([words = ownWords()](const QString& text) {
        return std::none_of(words.begin(), words.end(),
                            [&](const QString& word) { return text.contains(word); });
    });
    return texts;
}
