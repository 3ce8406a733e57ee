import QtQuick
import Game.ui

/// Tabs side by side. The left and right keys move the focus between them.
Row {
    id: strip

    spacing: 4

    Accessible.role: Accessible.PageTabList

    Keys.onLeftPressed: moveFocus(-1)
    Keys.onRightPressed: moveFocus(1)

    function moveFocus(direction: int) {
        let focusedIndex = 0
        while (focusedIndex < strip.children.length && !strip.children[focusedIndex].activeFocus)
            ++focusedIndex
        const next = strip.children[focusedIndex + direction]
        if (next instanceof GTab)
            next.forceActiveFocus(Qt.TabFocusReason)
    }
}
