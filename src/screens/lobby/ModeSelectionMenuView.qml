import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.lobby

LobbyPanel {
    id: view
    required property ModeSelectionMenu viewModel

    menu: viewModel
    title: qsTr("choose_game_mode")
    panelWidth: Theme.phone ? 556 : 480 // on phones, ends before the game's name

    Keys.onEscapePressed: viewModel.back.click()

    component Mode: LobbyTile {
        id: mode
        property string description
        property string iconPalette

        implicitHeight: implicitContentHeight + topPadding + bottomPadding
        // Shows the focus ring from the start, because the first mode has the focus when the menu opens. Without the
        // ring, the first Tab key would seem to skip that mode.
        showFocus: activeFocus && !Theme.phone
        padding: Theme.groupGap
        topPadding: padding + (showPressed ? 2 : 0)
        bottomPadding: 2 * padding + Theme.undersideHeight - topPadding
        Layout.fillWidth: true

        Accessible.description: description

        contentItem: RowLayout {
            spacing: Theme.groupGap

            Rectangle {
                implicitWidth: 80
                implicitHeight: 80
                radius: Theme.radius
                color: Theme.recessed

                GIcon { anchors.centerIn: parent; name: mode.icon.name; iconPalette: mode.iconPalette; size: 60 }
            }
            ColumnLayout {
                spacing: 4

                GText { text: mode.text; font: Theme.panelTitle; Layout.fillWidth: true }
                GText { text: mode.description; font: Theme.small; color: Theme.secondaryText; wrapMode: Text.Wrap; Layout.fillWidth: true }
            }
            GIcon { name: "chevron-right"; color: Theme.muted; Layout.preferredWidth: size; Layout.preferredHeight: size }
        }
    }

    GText { text: qsTr("game_mode_is_for_good"); color: Theme.muted; wrapMode: Text.Wrap; Layout.fillWidth: true }
    Mode {
        id: defaultModeButton
        widget: view.viewModel.defaultMode
        text: qsTr("default_mode")
        description: qsTr("default_mode_description")
        icon.name: "three-friends"
        iconPalette: "honey"
        focus: true
        Layout.topMargin: 4
        KeyNavigation.down: ironmanModeButton
    }
    Mode {
        id: ironmanModeButton
        widget: view.viewModel.ironmanMode
        text: qsTr("ironman_mode")
        description: qsTr("ironman_mode_description")
        icon.name: "horned-helm"
        iconPalette: "steel"
        KeyNavigation.up: defaultModeButton
    }
    GButton { widget: view.viewModel.back; text: qsTr("back"); Layout.preferredWidth: 140; Layout.topMargin: 4 }
}
