import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property RaidSummaryPlayerEntry viewModel

    implicitHeight: 60

    GText { anchors.verticalCenter: parent.verticalCenter; width: parent.width * 0.42; widget: view.viewModel.name; font: Theme.bold }
    GText { x: parent.width * 0.44; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.damageDealt; font: Theme.bold; textColor: Theme.success; Accessible.name: Theme.accessibleName([qsTr("raid_damage_dealt"), text]) }
    GText { x: parent.width * 0.64; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.damageTaken; font: Theme.bold; textColor: Theme.danger; Accessible.name: Theme.accessibleName([qsTr("raid_damage_taken"), text]) }
    ViewLayer { anchors { right: parent.right; verticalCenter: parent.verticalCenter } width: 52; height: 52; viewModel: view.viewModel.loot }
    GLine { y: parent.height - 1; width: parent.width; height: 1; color: Theme.disabledLine }
}
