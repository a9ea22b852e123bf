#pragma once

#include <QObject>
#include <QVariantList>

namespace mj {

/// A list of choices in the current language. An item has an id under "data" and a text under "label", and
/// what its list adds. Ids compare by value: "10" and 10 are one id.
class BaseCollection : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QVariantList items READ items NOTIFY itemsChanged)
public:
    const QVariantList& items() const { return m_items; }

    /// The items as the texts of the current language make them.
    virtual QVariantList generateSource() const = 0;
    /// Follows a change of language.
    void refreshData() { updateSource(generateSource()); }
    void updateSource(const QVariantList& items);

    /// The position of the first item with the id, -1 when there is none.
    virtual int getIndex(const QVariant& id) const;
    /// That item's label, or an empty text.
    virtual QString getLabel(const QVariant& id) const { return text(id, "label"); }

Q_SIGNALS:
    void itemsChanged();

protected:
    /// The item with the id, empty when there is none.
    QVariantMap item(const QVariant& id) const;
    QString text(const QVariant& id, const QString& field) const;

private:
    QVariantList m_items;
};

}
