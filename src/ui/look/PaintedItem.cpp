#include "ui/look/PaintedItem.h"

#include <QHash>
#include <QQuickWindow>
#include <QSGImageNode>

#include <memory>

#include "ui/look/Theme.h"

namespace
{
using Texture = std::shared_ptr<QSGTexture>;

/// Textures belong to a window, and to the thread that draws it.
Texture TextureOf(QQuickWindow &window, const QImage &picture)
{
    using Key = std::pair<const QQuickWindow *, qint64>;
    thread_local QHash<Key, std::weak_ptr<QSGTexture>> known;
    const Key key(&window, picture.cacheKey());
    if (auto texture = known.value(key).lock())
        return texture;
    QQuickWindow::CreateTextureOptions options = QQuickWindow::TextureCanUseAtlas;
    options |=
        picture.hasAlphaChannel() ? QQuickWindow::TextureHasAlphaChannel : QQuickWindow::TextureIsOpaque;
    const Texture texture(window.createTextureFromImage(picture, options), [key](QSGTexture *gone) {
        known.remove(key);
        delete gone;
    });
    known.insert(key, texture);
    return texture;
}

/// Holds the nodes of the pieces, and what they draw with. Drawing in software, Qt would put new nodes below
/// a plain one into the window's corner.
struct PiecesNode : QSGTransformNode {
    std::vector<Texture> Textures;

    ~PiecesNode() override { RemovePieces(); } // before their textures go

    void RemovePieces()
    {
        while (auto *piece = firstChild())
            delete piece;
    }
};
} // namespace

void PaintedItem::componentComplete()
{
    QQuickItem::componentComplete();
    theme = &Theme::Of(*this);
    connect(theme, &Theme::pixelsChanged, this, &QQuickItem::update);
}

void PaintedItem::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged && data.boolValue && waitsToBeSeen)
        update();
}

void PaintedItem::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        update();
}

QSGNode *PaintedItem::updatePaintNode(QSGNode *before, UpdatePaintNodeData *)
{
    waitsToBeSeen = !isVisible();
    if (waitsToBeSeen)
        return before;
    auto *node = before ? static_cast<PiecesNode *>(before) : new PiecesNode;
    node->RemovePieces();
    const auto texturesBefore = std::exchange(node->Textures, {}); // most are used again
    const double pixels = theme ? theme->Pixels() : 1;
    for (const auto &[picture, part, place] : Pieces(pixels)) {
        auto *piece = window()->createImageNode();
        node->Textures.push_back(TextureOf(*window(), picture));
        piece->setTexture(node->Textures.back().get());
        piece->setSourceRect(part);
        piece->setRect(QRectF(QPointF(place) / pixels, QSizeF(part.size()) / pixels));
        piece->setFiltering(QSGTexture::Linear);
        node->appendChildNode(piece);
    }
    return node;
}
