#include "ui/look/PaintedItem.h"

#include <QHash>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>

#include <cmath>
#include <memory>

#include "ui/look/Theme.h"

namespace
{
using Texture = std::shared_ptr<QSGTexture>;

/// Returns a cached texture. Each texture belongs to one window and its render thread.
Texture TextureOf(QQuickWindow &window, const QImage &picture)
{
    using Key = std::pair<const QQuickWindow *, qint64>;
    thread_local QHash<Key, std::weak_ptr<QSGTexture>> textures;
    const Key key(&window, picture.cacheKey());
    if (auto texture = textures.value(key).lock())
        return texture;
    QQuickWindow::CreateTextureOptions options = QQuickWindow::TextureCanUseAtlas;
    options |=
        picture.hasAlphaChannel() ? QQuickWindow::TextureHasAlphaChannel : QQuickWindow::TextureIsOpaque;
    const Texture texture(window.createTextureFromImage(picture, options), [key](QSGTexture *removed) {
        textures.remove(key);
        delete removed;
    });
    textures.insert(key, texture);
    return texture;
}

/// Contains the scene graph nodes of an item and their textures. It is a transform node, because Qt's
/// software renderer would draw the nodes in the window's corner if they were added to a plain node.
///
/// In most windows, layout units are not whole pixels. This node shifts its content to the nearest whole
/// pixel, because thin lines would otherwise be blurred.
struct PiecesNode : QSGTransformNode {
    std::vector<Texture> Textures;
    double PixelsPerUnit = 1; ///< physical pixels per layout unit of the game
    double DevicePixelRatio = 1;

    PiecesNode() { setFlag(UsePreprocess); }
    ~PiecesNode() override { RemovePieces(); } // the nodes have to be deleted before their textures

    /// Called before each frame, because a parent item may have moved.
    void preprocess() override
    {
        QMatrix4x4 transform;
        for (auto *node = parent(); node; node = node->parent())
            if (node->type() == TransformNodeType)
                transform = static_cast<QSGTransformNode *>(node)->matrix() * transform;
        const auto distanceToPixel = [this](double points) {
            const double pixels = points * DevicePixelRatio;
            return float((std::round(pixels) - pixels) / PixelsPerUnit);
        };
        QMatrix4x4 shift;
        // Shifts the content to whole pixels. Does not do so while the item is being scaled or rotated,
        // because it would tremble.
        if (std::abs(transform(0, 0) * DevicePixelRatio - PixelsPerUnit) < 0.001)
            shift.translate(distanceToPixel(transform(0, 3)), distanceToPixel(transform(1, 3)));
        if (shift != matrix())
            setMatrix(shift);
    }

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
    connect(theme, &Theme::pixelsPerUnitChanged, this, &QQuickItem::update);
}

void PaintedItem::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged && data.boolValue && updateWhenVisible)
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
    updateWhenVisible = !isVisible();
    if (updateWhenVisible)
        return before;
    auto *node = before ? static_cast<PiecesNode *>(before) : new PiecesNode;
    node->RemovePieces();
    // Keeps the old textures until the new nodes exist, because most textures are used again.
    const auto texturesBefore = std::exchange(node->Textures, {});
    const double pixelsPerUnit = theme ? theme->PixelsPerUnit() : 1;
    node->PixelsPerUnit = pixelsPerUnit;
    node->DevicePixelRatio = window()->effectiveDevicePixelRatio();
    for (const auto &[picture, part, position, color] : Pieces(pixelsPerUnit)) {
        const QRectF target(QPointF(position) / pixelsPerUnit, QSizeF(part.size()) / pixelsPerUnit);
        if (picture.isNull()) {
            // Qt's software renderer does not repaint the edges of an opaque rectangle if only the items
            // below it have changed, so the colour is made slightly transparent.
            auto blended = color;
            blended.setAlpha(std::min(254, color.alpha()));
            auto *fill = window()->createRectangleNode();
            fill->setRect(target);
            fill->setColor(blended);
            node->appendChildNode(fill);
            continue;
        }
        auto *piece = window()->createImageNode();
        node->Textures.push_back(TextureOf(*window(), picture));
        piece->setTexture(node->Textures.back().get());
        piece->setSourceRect(part);
        piece->setRect(target);
        piece->setFiltering(QSGTexture::Linear);
        node->appendChildNode(piece);
    }
    return node;
}
