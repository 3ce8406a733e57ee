import QtQuick
import Game.ui

/// The space for the game's header on a phone. A larger window has the header above all pages, but a phone shows it
/// inside the visible page.
Item {
    id: place

    readonly property bool isWide: width >= 400 ///< if false, the parts of the header are one below the other

    implicitWidth: 500
    implicitHeight: isWide ? 84 : 130
    visible: Theme.phone

    function show() {
        if (visible)
            Theme.headerPlace = place
        else if (Theme.headerPlace === place)
            Theme.headerPlace = null
    }
    onVisibleChanged: show()
    Component.onCompleted: show()
    Component.onDestruction: if (Theme.headerPlace === place) Theme.headerPlace = null

    // Only one GHeaderPlace at a time contains the game's header. When that one is hidden or destroyed, another visible
    // one takes the header.
    Connections {
        target: Theme
        function onHeaderPlaceChanged() {
            if (!Theme.headerPlace)
                place.show()
        }
    }
}
