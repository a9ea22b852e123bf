/*
 * Turns an enumeration's label table into a list of choices. The table is a template argument, so
 * each enumeration gets a class and a shared instance of its own without further code.
 */
#pragma once

#include "settings/collections/basecollection.h"
#include "settings/sharedinstance.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enumlabels.h"

namespace mj {

// How the id is stored under "data": the number 2 or the text "2".
enum class IdForm { Number, Text };

/// The members of an enumeration, in the order in which it offers them.
template <const EnumLabels::Labels& Labels, IdForm Form = IdForm::Number>
class EnumCollection : public BaseCollection, public SharedInstance<EnumCollection<Labels, Form>>
{
public:
    // Fills the list at once. During construction the virtual call does not reach a class derived
    // from this one, so one that overrides generateSource() has to refresh again in its own
    // constructor.
    EnumCollection() { refreshData(); }

    QVariantList generateSource() const override
    {
        QVariantList items;
        for (int id : Labels.values) {
            const QVariant data = Form == IdForm::Text ? QVariant(QString::number(id)) : QVariant(id);
            items << QVariantMap{{"data", data}, {"label", Res::getValue(Labels.key(id))}};
        }
        return items;
    }
};

using GameStateCollection = EnumCollection<EnumLabels::GameState>;
using GameUserStatusCollection = EnumCollection<EnumLabels::GameUserStatus>;
using GenderCollection = EnumCollection<EnumLabels::Gender, IdForm::Text>;
using TileStylesCollection = EnumCollection<EnumLabels::TileStyle>;

/// The same five tabs in every cash mode.
class TournamentTabCollection final : public EnumCollection<EnumLabels::TournamentTab>
{
public:
    // Zero and negative modes all become -1, so 0 gives -1 and 3 stays 3. The mode has no effect
    // on the items.
    explicit TournamentTabCollection(int mode)
        : cashMode(mode > 0 ? mode : -1)
    {
    }

    const int cashMode;
};

}
