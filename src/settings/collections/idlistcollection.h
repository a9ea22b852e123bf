#pragma once

#include "settings/collections/enumcollection.h"

namespace mj {

/// A list that an edition makes up: the ids of a text such as "10|20|30", in their order.
class IdListCollection : public BaseCollection
{
public:
    /// Throws when the configuration lacks the ids, unless the list can do without.
    QVariantList generateSource() const override;

protected:
    explicit IdListCollection(const QString& ids, IdForm form = IdForm::Number)
        : m_ids(ids)
        , m_form(form)
    {
    }

    void setIds(const QString& ids) { m_ids = ids; }
    virtual bool needsIds() const { return true; }
    virtual bool skips(const QString& /*piece*/) const { return false; }
    virtual QVariantMap makeItem(const QVariant& id) const = 0;

private:
    QString m_ids;
    IdForm m_form;
};

}
