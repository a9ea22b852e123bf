#pragma once

#include "settings/collections/idlistcollection.h"

namespace mj {

/// The languages of the edition, each with a "code" to show and a flag as its "icon".
class LangCollection final : public IdListCollection, public SharedInstance<LangCollection>
{
public:
    explicit LangCollection(const QString& ids)
        : IdListCollection(ids, IdForm::Text)
    {
        refreshData();
    }

    QString getCodeById(int id) const { return text(id, "code"); }
    /// Empty when the edition lacks the language.
    QVariantMap getItemById(int id) const { return item(id); }

protected:
    bool needsIds() const override { return false; }
    QVariantMap makeItem(const QVariant& id) const override;
};

}
