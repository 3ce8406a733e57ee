import QtQuick
import Game.ui
import Game.inventory

GPressable {
    id: view
    required property GoldDisplay viewModel

    widget: viewModel.goldButton
    implicitWidth: implicitContentWidth
    implicitHeight: implicitContentHeight

    Accessible.name: Theme.accessibleName([qsTr("gold"), viewModel.amount.text])

    contentItem: Row {
        spacing: Theme.gap

        GIcon { widget: view.viewModel.coin; name: "gold"; size: 26 }
        GText {
            anchors.verticalCenter: parent.verticalCenter
            widget: view.viewModel.amount
            font: Theme.largeBold
            textColor: view.showHovered ? Theme.accentText : Theme.text
            readAloud: false
        }
    }

    GFocusRing { visible: view.showFocus }
}
