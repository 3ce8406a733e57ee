import QtQuick
import Game.ui

/// Tabs one below the other. The up and down keys move the focus between them.
Column {
    id: column

    Accessible.role: Accessible.PageTabList

    Keys.onUpPressed: step(-1)
    Keys.onDownPressed: step(1)

    function step(way: int) {
        let at = 0
        while (at < column.children.length && !column.children[at].activeFocus)
            ++at
        const next = column.children[at + way]
        if (next instanceof GSelectable)
            next.forceActiveFocus(Qt.TabFocusReason)
    }
}
