#include "table/stage/effectdrawing.h"

namespace mj {

/// Enough for eight words, eight boards and the particles between them.
static constexpr int EffectLayers = 28;

EffectDrawing::EffectDrawing(GameResults& results)
    : m_square({.vertices = {{-1, -1, 0, 0, 0, 1, 0, 0},
                             {1, -1, 0, 0, 0, 1, 1, 0},
                             {1, 1, 0, 0, 0, 1, 1, 1},
                             {-1, 1, 0, 0, 0, 1, 0, 1}},
                .indexes = {0, 1, 2, 0, 2, 3}})
{
    for (int i = 0; i < EffectLayers; ++i)
        m_layers << new EffectLayer(this);
    for (BdMesh* board : results.boards())
        m_copiers << new BoardCopier(*board, this);
}

void EffectDrawing::follow(const QList<Sprite>& sprites)
{
    for (BoardCopier* copier : std::as_const(m_copiers))
        copier->follow();

    QList<std::span<const Sprite>> runs;
    for (const Sprite *from = sprites.data(), *end = from + sprites.size(); from != end;) {
        const Sprite* to = std::find_if(from, end, [from](const Sprite& sprite) {
            return sprite.picture.cacheKey() != from->picture.cacheKey() ||
                   sprite.ink.onTop != from->ink.onTop;
        });
        if (!from->picture.isNull()) runs.emplace_back(from, to);
        from = to;
    }

    // A picture stays in the layer that has it, and a new one takes the layer that has been idle the longest:
    // handing a picture to the graphics chip is what costs.
    QList<EffectLayer*> idle = std::exchange(m_layers, {});
    QList<EffectLayer*> chosen;
    for (const auto& run : std::as_const(runs)) {
        const auto found = std::find_if(idle.begin(), idle.end(), [&](const EffectLayer* layer) {
            return layer->holds(run.front().picture);
        });
        chosen << (found == idle.end() ? nullptr : idle.takeAt(found - idle.begin()));
    }
    // A new picture reaches the chip a frame late: until then a board should show its own last one.
    for (int order = 0; order < runs.size(); ++order) {
        const auto found = std::find_if(idle.begin(), idle.end(), [&](const EffectLayer* layer) {
            return layer->served(runs[order].front().target);
        });
        if (!chosen[order] && found != idle.end()) chosen[order] = idle.takeAt(found - idle.begin());
    }
    for (int order = 0; order < runs.size(); ++order) {
        if (!chosen[order] && idle.isEmpty()) continue;
        m_layers << (chosen[order] ? chosen[order] : idle.takeLast());
        m_layers.last()->show(runs[order], order);
    }
    for (EffectLayer* layer : std::as_const(idle))
        layer->hide();
    m_layers << idle;
}

}
