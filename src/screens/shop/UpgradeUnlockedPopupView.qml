import QtQuick
import Game.shop
import Game.ui

GPopup {
    id: view
    required property UpgradeUnlockedPopup screen

    popup: screen
    frameWidth: 372
    caption: qsTr("purchased")

    Column {
        id: content
        spacing: Theme.groupGap

        GSlot { anchors.horizontalCenter: parent.horizontalCenter; widget: view.screen.icon; enabled: false; width: 104; height: 104 }
        GText { width: content.width; widget: view.screen.description; horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap }
    }
}
