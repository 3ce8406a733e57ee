import QtQuick
import Game.ui

/// The space in which a page shows the player's gains, such as experience. If it has a width, only the gains that fit
/// are visible. Hide other content of the same line while `filled` is true.
Item {
    id: gainsSpace

    readonly property Item gains: children.length > 0 ? children[0] : null
    readonly property bool filled: gains !== null && gains.width > 0

    height: 20

    function show() {
        if (visible)
            Theme.gainsParent = gainsSpace
        else if (Theme.gainsParent === gainsSpace)
            Theme.gainsParent = null
    }
    onVisibleChanged: show()
    Component.onCompleted: show()
    Component.onDestruction: if (Theme.gainsParent === gainsSpace) Theme.gainsParent = null

    // Only one GGains at a time shows the player's gains, such as experience. When that one is hidden, this one takes
    // over if it is visible.
    Connections {
        target: Theme
        function onGainsParentChanged() {
            if (!Theme.gainsParent && gainsSpace.visible)
                Theme.gainsParent = gainsSpace
        }
    }
}
