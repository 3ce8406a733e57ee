import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property MinigameInvitationPopup viewModel

    popup: viewModel
    caption: qsTr("clan_event")
    frameWidth: 372
    firstFocus: viewModel.accept.interactable ? buttons.action : buttons.back

    Column {
        spacing: Theme.groupGap

        GIcon { anchors.horizontalCenter: parent.horizontalCenter; name: "genie"; size: 96 }
        GText { width: parent.width; widget: view.viewModel.description; wrapMode: Text.Wrap; horizontalAlignment: Text.AlignHCenter }
        GText { width: parent.width; widget: view.viewModel.cannotJoinReason; font: Theme.bold; wrapMode: Text.Wrap; horizontalAlignment: Text.AlignHCenter }
        GActions {
            id: buttons
            width: parent.width
            back { widget: view.viewModel.decline; text: qsTr("decline") }
            action { widget: view.viewModel.accept; text: qsTr("accept") }
        }
    }
}
