import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property MinigameInvitationPopup screen

    popup: screen
    caption: qsTr("clan_event")
    frameWidth: 372
    firstFocus: screen.accept.interactable ? buttons.action : buttons.back

    Column {
        spacing: Theme.groupGap

        GIcon { anchors.horizontalCenter: parent.horizontalCenter; name: "genie"; size: 96 }
        GText { width: parent.width; widget: view.screen.description; wrapMode: Text.Wrap; horizontalAlignment: Text.AlignHCenter }
        GText { width: parent.width; widget: view.screen.cannotJoinReason; font: Theme.bold; wrapMode: Text.Wrap; horizontalAlignment: Text.AlignHCenter }
        GActions {
            id: buttons
            width: parent.width
            back { widget: view.screen.decline; text: qsTr("decline") }
            action { widget: view.screen.accept; text: qsTr("accept") }
        }
    }
}
