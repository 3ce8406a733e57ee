import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

LobbyPanel {
    id: view
    required property LoginUI viewModel
    readonly property bool hasProfiles: (viewModel.profiles as LobbyProfileManager).panel.visible

    menu: viewModel
    title: qsTr("sign_in")

    GText {
        visible: view.viewModel.keyMissing.visible
        text: qsTr("build_without_server_key")
        textColor: Theme.negativeBright
        wrapMode: Text.Wrap
        Layout.fillWidth: true
    }
    GField {
        widget: view.viewModel.email
        label: qsTr("email")
        focus: !view.viewModel.signIn.selected
        inputMethodHints: Qt.ImhEmailCharactersOnly
        Layout.fillWidth: true
    }
    GField { widget: view.viewModel.password; label: qsTr("password"); Layout.fillWidth: true }
    RowLayout {
        GToggle { widget: view.viewModel.remember; text: qsTr("remember_me"); Layout.fillWidth: true }
        GButton {
            widget: view.viewModel.forgotPassword
            kind: "link"
            text: qsTr("forgot_password")
            rightPadding: 0
            Layout.preferredHeight: 44
            Layout.maximumWidth: 180
        }
    }
    GButton {
        widget: view.viewModel.signIn
        kind: "main"
        text: qsTr("sign_in")
        focus: view.viewModel.signIn.selected
        Layout.fillWidth: true
    }
    GActions {
        back { widget: view.viewModel.playAsGuest; text: qsTr("play_as_guest") }
        action { widget: view.viewModel.createAccount; text: qsTr("create_account"); kind: "plain" }
        Layout.fillWidth: true
    }

    // The saved accounts are shown below the buttons, or on phones in a second panel.
    Item {
        id: profilesBelow
        visible: !Theme.phone && view.hasProfiles
        Layout.fillWidth: true
        Layout.topMargin: 4
        Layout.preferredHeight: profiles.height + 12

        GLine { width: parent.width; height: 1 }
        GPanel {
            id: profilesBeside
            parent: view
            visible: Theme.phone && view.hasProfiles
            x: view.panel.x + view.panel.width + Theme.groupGap
            y: Math.round((view.height - height) / 2)
            width: Math.min(view.panel.width, view.width - x - Theme.groupGap)
            height: profiles.height + 36
        }
        ViewLayer {
            id: profiles
            parent: Theme.phone ? profilesBeside : profilesBelow
            viewModel: view.viewModel.profiles
            x: Theme.phone ? 24 : 0
            y: 12
            width: parent.width - 2 * x
        }
    }
}
