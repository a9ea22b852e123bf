/*
 * Measures and paints wrapped text, with both passes going through layOut so that they break lines
 * by the same rules. A changed property or width leads to measure, which sets the implicit size
 * and asks for a repaint. paint then builds a layout of its own for the real width.
 */
#include "controls/text/gradienttext.h"

#include <QPainter>

#include <cmath>

namespace mj {

/// A text layout knows line breaks by another character.
static QString withLines(const QString& text)
{
    return QString(text).replace('\n', QChar::LineSeparator);
}

GradientText::GradientText(QQuickItem* parent)
    : QQuickPaintedItem(parent)
{
    connect(this, &GradientText::changed, this, &GradientText::measure);
}

QSizeF GradientText::layOut(QTextLayout& layout, double width) const
{
    QTextOption option(m_alignment);
    option.setWrapMode(QTextOption::WordWrap);
    layout.setTextOption(option);
    double widest = 0, y = 0;
    layout.beginLayout();
    // With a limit of 0 the loop ends when createLine has no text left; with 2 it ends after two
    // lines and the rest isn't drawn.
    for (int i = 0; m_maxLines == 0 || i < m_maxLines; ++i) {
        QTextLine line = layout.createLine();
        if (!line.isValid()) break;
        line.setLineWidth(width);
        line.setPosition({0, y});
        y += line.height();
        widest = std::max(widest, line.naturalTextWidth());
    }
    layout.endLayout();
    return {widest, y};
}

void GradientText::measure()
{
    QTextLayout layout(withLines(m_text), m_font);
    const QSizeF natural = layOut(layout, 1e6);
    setImplicitWidth(std::ceil(natural.width()));
    // A text 300 wide in an item 200 wide keeps 300 as its implicit width but takes the height of
    // its wrapped lines.
    const bool narrow = width() > 0 && width() < natural.width();
    setImplicitHeight(std::ceil(narrow ? layOut(layout, width()).height() : natural.height()));
    update();
}

void GradientText::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickPaintedItem::geometryChange(now, before);
    // Height doesn't affect the line breaks, and measure itself may change it.
    if (now.width() != before.width()) measure();
}

void GradientText::paint(QPainter* painter)
{
    QTextLayout layout(withLines(m_text), m_font);
    const QSizeF size = layOut(layout, width());
    for (int i = 0; i < layout.lineCount(); ++i) {
        const QTextLine line = layout.lineAt(i);
        const double top = m_perLine ? line.y() : 0;
        QLinearGradient gradient(0, top, 0, m_perLine ? line.y() + line.height() : size.height());
        gradient.setColorAt(0, m_topColor);
        gradient.setColorAt(1, m_bottomColor);
        painter->setPen(QPen(QBrush(gradient), 0));
        line.draw(painter, {0, 0});
    }
}

}
