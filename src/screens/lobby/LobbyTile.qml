import Game.ui

/// A raised button whose content is set with `contentItem`.
GPressable {
    id: tile

    background: GPlank {
        face: !tile.enabled ? Theme.offFill : tile.showHovered ? Theme.hover : Theme.raised
        edge: tile.enabled ? Theme.line : Theme.offLine
        edgeWidth: 1
        depth: tile.enabled && !tile.showPressed ? Theme.depth : 0
        sunk: tile.showPressed ? 2 : 0
        gloss: tile.enabled
    }
    GFocusRing { visible: tile.showFocus }
}
