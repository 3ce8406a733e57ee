pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanCupPopup viewModel

    popup: viewModel
    caption: qsTr("clan_cup")
    frameWidth: 960

    Item {
        id: content
        readonly property int tabBarHeight: 53

        implicitHeight: view.maxContentHeight

        ViewLayer { width: parent.width - info.width - Theme.gap; height: 41; viewModel: view.viewModel.panels }
        GButton {
            id: info
            anchors.right: parent.right
            widget: view.viewModel.info
            kind: "icon"
            icon.name: "info"
            text: qsTr("clan_cup_rewards")
        }
        Row {
            id: categories
            y: content.tabBarHeight
            visible: view.viewModel.categoryNavigation.visible
            spacing: Theme.gap

            Repeater {
                model: view.viewModel.dropdowns
                RowLayer { width: (content.width - 2 * Theme.gap) / 3 }
            }
        }
        ViewLayer { anchors { fill: parent; topMargin: content.tabBarHeight } viewModel: view.viewModel.localStandingsPage }
        ViewLayer { anchors { fill: parent; topMargin: categories.y + categories.height + Theme.gap } viewModel: view.viewModel.topClansPage }
        ViewLayer { anchors { fill: parent; topMargin: categories.y + categories.height + Theme.gap } viewModel: view.viewModel.pastWinnersPage }
    }
}
