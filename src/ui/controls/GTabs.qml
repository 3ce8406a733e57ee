import QtQuick
import Game.ui

/// Tabs side by side. The left and right keys move the focus between them.
Row {
    id: strip

    spacing: 4

    Accessible.role: Accessible.PageTabList

    Keys.onLeftPressed: step(-1)
    Keys.onRightPressed: step(1)

    function step(way: int) {
        let at = 0
        while (at < strip.children.length && !strip.children[at].activeFocus)
            ++at
        const next = strip.children[at + way]
        if (next instanceof GTab)
            next.forceActiveFocus(Qt.TabFocusReason)
    }
}
