import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

LobbyPanel {
    id: view
    required property LoginUI screen
    readonly property bool hasProfiles: (screen.profiles as LobbyProfileManager).panel.visible

    menu: screen
    title: qsTr("sign_in")

    GText {
        visible: view.screen.keyMissing.visible
        text: qsTr("build_without_server_key")
        textColor: Theme.negativeBright
        wrapMode: Text.Wrap
        Layout.fillWidth: true
    }
    GField {
        widget: view.screen.email
        label: qsTr("email")
        focus: !view.screen.signIn.selected
        inputMethodHints: Qt.ImhEmailCharactersOnly
        Layout.fillWidth: true
    }
    GField { widget: view.screen.password; label: qsTr("password"); Layout.fillWidth: true }
    RowLayout {
        GToggle { widget: view.screen.remember; text: qsTr("remember_me"); Layout.fillWidth: true }
        GButton {
            widget: view.screen.forgotPassword
            kind: "link"
            text: qsTr("forgot_password")
            rightPadding: 0
            Layout.preferredHeight: 44
            Layout.maximumWidth: 180
        }
    }
    GButton {
        widget: view.screen.signIn
        kind: "main"
        text: qsTr("sign_in")
        focus: view.screen.signIn.selected
        Layout.fillWidth: true
    }
    GActions {
        back { widget: view.screen.playAsGuest; text: qsTr("play_as_guest") }
        action { widget: view.screen.createAccount; text: qsTr("create_account"); kind: "plain" }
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
        ScreenLayer {
            id: profiles
            parent: Theme.phone ? profilesBeside : profilesBelow
            screen: view.screen.profiles
            x: Theme.phone ? 24 : 0
            y: 12
            width: parent.width - 2 * x
        }
    }
}
