import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossModifierTierEntry viewModel

    implicitHeight: 52

    GLine { width: parent.width; height: 1; color: Theme.disabledLine }
    GText { x: 4; y: 6; width: action.x - x - Theme.gap; text: view.viewModel.value.text; font: Theme.bold }
    GText { x: 4; y: 27; width: action.x - x - Theme.gap; text: view.viewModel.cost.text + " · " + view.viewModel.tier.text; font: Theme.small; textColor: Theme.secondaryText }
    GButton { id: action; anchors { right: parent.right; verticalCenter: parent.verticalCenter } widget: view.viewModel.purchase; text: qsTr("buy") }
    GText { anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter } visible: view.viewModel.purchased.visible; text: qsTr("bought_for_today"); font: Theme.largeBold; textColor: Theme.positive }
}
