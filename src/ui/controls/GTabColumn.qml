import QtQuick
import Game.ui

/// Tabs one below the other. The up and down keys move the focus between them.
Column {
    id: column

    Accessible.role: Accessible.PageTabList

    Keys.onUpPressed: moveFocus(-1)
    Keys.onDownPressed: moveFocus(1)

    function moveFocus(direction: int) {
        let focusedIndex = 0
        while (focusedIndex < column.children.length && !column.children[focusedIndex].activeFocus)
            ++focusedIndex
        const next = column.children[focusedIndex + direction]
        if (next instanceof GSelectable)
            next.forceActiveFocus(Qt.TabFocusReason)
    }
}
