import QtQuick
import Game.ui
import Game.inventory

Row {
    id: view
    required property GoldPurse screen

    spacing: Theme.gap

    GIcon { widget: view.screen.coin; name: "gold"; size: 26 }
    GText {
        anchors.verticalCenter: parent.verticalCenter
        widget: view.screen.amount
        font: Theme.strong
        Accessible.name: Theme.spoken([qsTr("gold"), text])
    }
}
