import QtQuick
import Game.menu
import Game.ui

/// Shows the time until a server update at the top of the window, where it covers no controls.
Item {
    id: view
    required property ServerUpdateManager viewModel

    readonly property bool inLobby: !viewModel.navigationPanel
    /// Whether the navigation is visible. Fights hide it.
    readonly property bool showsNavigation: !inLobby && viewModel.navigationPanel.visible
    readonly property bool coversLogo: showsNavigation && !Theme.phone
    /// On a phone, a fight fills the window, so the countdown to the server update covers a part of the player's card.
    readonly property bool coversPlayerCard: Theme.phone && !inLobby && !showsNavigation

    Rectangle {
        visible: view.viewModel.panel.visible
        x: view.coversPlayerCard ? 28 : Theme.phone && !view.inLobby ? 716 - width : 10
        y: view.coversPlayerCard ? 118 : Theme.phone ? 0 : view.coversLogo ? 12 : 2
        width: Math.max(content.width + 16, view.coversLogo ? 156 : 0)
        height: view.coversLogo ? 32 : 22
        radius: height / 2
        color: Theme.darkest
        border { width: 1; color: Theme.warning }

        Row {
            id: content
            anchors.centerIn: parent
            spacing: 6

            GIcon { anchors.verticalCenter: parent.verticalCenter; name: "stopwatch"; size: 16; color: Theme.warning }
            GText { anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.time; font: Theme.noteBold }
        }
    }
}
