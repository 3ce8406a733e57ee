import QtQuick
import Game.items
import Game.ui

GBanner {
    id: view
    required property PlayerUpgradedItemPopup screen

    popup: screen
    panel: screen.panel
    bannerWidth: 440
    bannerHeight: Math.max(68, words.height + 20)

    GPanel { anchors.fill: parent; face: Theme.hover; edge: Theme.control }
    GIcon { x: 14; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.image; size: 44 }
    GText {
        id: words
        anchors { left: parent.left; leftMargin: 72; right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
        widget: view.screen.text
        wrapMode: Text.Wrap
        Accessible.role: Accessible.AlertMessage
    }
}
