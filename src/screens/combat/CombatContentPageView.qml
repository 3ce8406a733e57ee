pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.skilling
import Game.ui

Item {
    id: view
    required property CombatContentPage viewModel
    // Without this cast, `qmllint` does not find the properties that `CombatContentPage` inherits from
    // `ContentPageTasks`.
    readonly property ContentPageTasks page: viewModel as ContentPageTasks

    readonly property int zoneWidth: 160

    Item {
        visible: view.viewModel.monsterList.visible
        anchors.fill: parent

        GPageIllustration {
            page: view.page
            availableHeight: Math.min(panels.emptyHeight, parent.height - zoneList.y - zoneList.contentHeight - Theme.gap)
        }
        GPageHeader {
            id: header
            x: 8
            y: 8
            width: parent.width - 16
            page: view.page
        }
        GTabPanels {
            id: panels
            anchors { fill: parent; topMargin: header.y + header.height + 2; leftMargin: 12; rightMargin: view.zoneWidth + 16; bottomMargin: 8 }
            model: view.page.taskPanels
        }
        Column {
            id: lobbyButtons
            anchors { right: parent.right; rightMargin: 12; bottom: parent.bottom; bottomMargin: 16 }
            width: view.zoneWidth
            spacing: Theme.gap

            Item { id: bellPlaceInZones; anchors.horizontalCenter: parent.horizontalCenter; width: bell.width; height: bell.height }
            GButton { width: parent.width; widget: view.viewModel.viewOpenLobbies; icon.name: "three-friends"; text: qsTr("open_lobbies") }
        }
        GScroll {
            id: zoneList
            anchors { top: header.bottom; right: parent.right; bottom: lobbyButtons.top; topMargin: 12; rightMargin: 12; bottomMargin: 8 }
            width: view.zoneWidth

            GTabColumn {
                id: zones
                spacing: 4

                Repeater {
                    model: (view.page.panels as GenericPanelManager).tabs

                    GTab {
                        required property PanelTab row
                        widget: row.button
                        text: row.name.text
                        width: zones.width
                    }
                }
            }
        }
    }
    ViewLayer { viewModel: view.viewModel.lobby; anchors.fill: parent }
    Item { // above the panel with the monster's levels
        id: bellPlaceInLobby
        visible: view.viewModel.lobby.active
        x: Theme.phone ? parent.width - bell.width - 24 : 24 // on phones the monster is on the right
        y: parent.height - 72 - bell.height
        z: 1
    }
    ViewLayer { id: bell; parent: bellPlaceInLobby.visible ? bellPlaceInLobby : bellPlaceInZones; viewModel: view.viewModel.invitations }
    ViewLayer { viewModel: view.viewModel.fight; anchors.fill: parent }
    ViewLayer { viewModel: view.viewModel.groupFight; anchors.fill: parent }
}
