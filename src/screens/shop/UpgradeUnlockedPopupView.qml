import QtQuick
import Game.shop
import Game.ui

GPopup {
    id: view
    required property UpgradeUnlockedPopup viewModel

    popup: viewModel
    frameWidth: 372
    caption: qsTr("purchased")

    Column {
        id: content
        spacing: Theme.groupGap

        GSlot { anchors.horizontalCenter: parent.horizontalCenter; widget: view.viewModel.icon; enabled: false; width: 104; height: 104 }
        GText { width: content.width; widget: view.viewModel.description; horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap }
    }
}
