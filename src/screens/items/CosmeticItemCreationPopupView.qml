import QtQuick
import Game.items
import Game.ui

GPopup {
    id: view
    required property CosmeticItemCreationPopup viewModel

    popup: viewModel
    frameWidth: 372
    caption: qsTr("change_look")

    Column {
        id: content
        spacing: Theme.groupGap

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 12

            PresentedItem { widget: view.viewModel.sourceImage }
            GIcon { anchors.verticalCenter: parent.verticalCenter; name: "chevron-right"; size: 24; color: Theme.muted }
            PresentedItem { widget: view.viewModel.variantImage }
        }
        GText {
            width: content.width
            widget: view.viewModel.description
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
        GButton {
            width: content.width
            widget: view.viewModel.proceed
            kind: "main"
            text: qsTr("continue")
        }
    }
}
