import Game.ui

/// A raised button whose content is set with `contentItem`.
GPressable {
    id: tile

    background: GSurface {
        fillColor: !tile.enabled ? Theme.disabledFill : tile.showHovered ? Theme.hover : Theme.raised
        borderColor: tile.enabled ? Theme.line : Theme.disabledLine
        borderWidth: 1
        undersideHeight: tile.enabled && !tile.showPressed ? Theme.undersideHeight : 0
        pressDepth: tile.showPressed ? 2 : 0
        gloss: tile.enabled
    }
    GFocusRing { visible: tile.showFocus }
}
