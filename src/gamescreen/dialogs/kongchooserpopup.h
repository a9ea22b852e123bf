#pragma once

#include "gamescreen/dialogs/tilechooser.h"

namespace mj {

/// Which kong to declare. Answers {type, tileId}; its close button answers neither.
class KongChooserPopup : public mj::TileChooser
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList tileSets READ tileSets NOTIFY rowsChanged)
public:
    static constexpr Name KONG_SELF{u"kongSelf"};
    static constexpr Name KONG_CUSTOM{u"kongCustom"};

    struct Row {
        /// What is answered.
        int id;
        /// The four tiles that are drawn.
        QList<int> tset;
    };

    explicit KongChooserPopup(View* parent = nullptr);

    /// Concealed kongs of these tiles.
    void showSelfKongs(const QList<int>& ids);
    void showCustomKongs(const QList<Row>& rows) { show(KONG_CUSTOM, rows); }
    QVariantList tileSets() const;

    Q_INVOKABLE void choose(int row);

Q_SIGNALS:
    void rowsChanged();

private:
    void show(const QString& type, const QList<Row>& rows);

    QString m_type = KONG_SELF;
    QList<Row> m_rows;
};

}
