#pragma once

#include <QFont>
#include <QQuickPaintedItem>
#include <QTextLayout>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// A text in a vertical gradient: each line for itself, or one over the whole text.
class GradientText : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER m_text NOTIFY changed)
    Q_PROPERTY(QFont font MEMBER m_font NOTIFY changed)
    Q_PROPERTY(QColor topColor MEMBER m_topColor NOTIFY changed)
    Q_PROPERTY(QColor bottomColor MEMBER m_bottomColor NOTIFY changed)
    Q_PROPERTY(bool perLine MEMBER m_perLine NOTIFY changed)
    /// 0: as many as it takes.
    Q_PROPERTY(int maxDisplayedLines MEMBER m_maxLines NOTIFY changed)
    Q_PROPERTY(Qt::Alignment alignment MEMBER m_alignment NOTIFY changed)
public:
    explicit GradientText(QQuickItem* parent = nullptr);
    void paint(QPainter* painter) override;

Q_SIGNALS:
    void changed();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    void measure();
    /// Sets the lines for a width; gives their size.
    QSizeF layOut(QTextLayout& layout, double width) const;

    QString m_text;
    QFont m_font;
    QColor m_topColor{0xee, 0xee, 0xee};
    QColor m_bottomColor{0x66, 0x66, 0x66};
    bool m_perLine = true;
    int m_maxLines = 0;
    Qt::Alignment m_alignment = Qt::AlignLeft;
};

}
