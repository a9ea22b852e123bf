/*
 * Keeps the popups in one list, lowest first, and offers it to QML as a model with the single role
 * "popup". add() and remove() go through the model, so that views hear of each change to the list.
 */
#include "controls/popups/popuplayer.h"

namespace mj {

class PopupLayer::Model : public QAbstractListModel
{
public:
    explicit Model(PopupLayer& layer)
        : QAbstractListModel(&layer)
        , m_layer(layer)
    {
    }
    int rowCount(const QModelIndex& parent) const override
    {
        return parent.isValid() ? 0 : int(m_layer.m_popups.size());
    }
    QVariant data(const QModelIndex& index, int) const override
    {
        return QVariant::fromValue<QObject*>(m_layer.m_popups.value(index.row()));
    }
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "popup"}}; }

    void insert(PopupView* popup)
    {
        const auto& all = m_layer.m_popups;
        // One that stands aside at a table is answered there, too.
        const auto isQuestion = [](const PopupView* other) { return other->isOpen() && other->m_modal; };
        // With a picture A below an open question Q, a popup that passes gets row 1, between them.
        // Without a question find_if() returns the end, so it goes on top. One that underlies gets
        // row 0.
        const auto above = popup->m_kind == PopupKind::Underlies ? all.begin()
                           : popup->m_kind == PopupKind::Passes  ? std::ranges::find_if(all, isQuestion)
                                                                 : all.end();
        // The row is taken before the insertion, which may invalidate the iterator.
        const int row = int(above - all.begin());
        beginInsertRows({}, row, row);
        m_layer.m_popups.insert(row, popup);
        endInsertRows();
    }
    void erase(PopupView* popup)
    {
        const int row = int(m_layer.m_popups.indexOf(popup));
        // An unknown popup changes nothing, which lets add() call this for newcomers too.
        if (row < 0) return;
        beginRemoveRows({}, row, row);
        m_layer.m_popups.removeAt(row);
        endRemoveRows();
    }

private:
    PopupLayer& m_layer;
};

PopupLayer::PopupLayer(View* parent)
    : View(parent)
    , m_model(new Model(*this))
{
}

QAbstractItemModel* PopupLayer::popups()
{
    return m_model;
}

void PopupLayer::add(PopupView* popup)
{
    // One that is still fading out opens anew on top.
    m_model->erase(popup);
    m_model->insert(popup);
}

void PopupLayer::remove(PopupView* popup)
{
    m_model->erase(popup);
}

}
