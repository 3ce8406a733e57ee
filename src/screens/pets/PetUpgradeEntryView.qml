pragma ComponentBehavior: Bound
import QtQuick
import Game.pets
import Game.ui

/// The columns match the header in `CombatPetUpgradePopupView`.
Item {
    id: view
    required property PetUpgradeEntry viewModel

    component Number: GText {
        property int column
        x: 52 + 76 * column
        width: 76
        anchors.verticalCenter: parent.verticalCenter
        font: Theme.bold
        horizontalAlignment: Text.AlignHCenter
    }

    implicitHeight: 52

    GIcon { y: 6; widget: view.viewModel.pet; size: 40 }
    Number { column: 0; widget: view.viewModel.tier }
    Number { column: 1; widget: view.viewModel.level }
    Number { column: 2; widget: view.viewModel.strength }
    Number { column: 3; widget: view.viewModel.accuracy }
    Row {
        x: 364
        anchors.verticalCenter: parent.verticalCenter
        spacing: 4

        Repeater {
            model: view.viewModel.costs
            RowLayer { width: 46; height: 46 }
        }
    }
    GLine { y: parent.height - 1; width: parent.width; height: 1; color: Theme.disabledLine }
}
