pragma ComponentBehavior: Bound
import QtQuick
import Game.pets
import Game.ui

GPopup {
    id: view
    required property CombatPetUpgradePopup viewModel

    component ColumnHeading: GText {
        property int column
        x: 52 + 76 * column
        width: 76
        horizontalAlignment: Text.AlignHCenter
        font: Theme.smallBold
        color: Theme.muted
        shrinkToFit: true
    }

    popup: viewModel
    title: viewModel.title
    frameWidth: 760
    firstFocus: upgrade
    footer: GButton { id: upgrade; widget: view.viewModel.upgrade; text: qsTr("pet_upgrade"); kind: "main" }

    Column {
        id: table

        Item {
            width: table.width
            height: 34

            ColumnHeading { column: 0; text: qsTr("pet_tier") }
            ColumnHeading { column: 1; text: qsTr("level") }
            ColumnHeading { column: 2; text: qsTr("strength") }
            ColumnHeading { column: 3; width: 80; text: qsTr("accuracy") }
            ColumnHeading { x: 364; width: table.width - x; horizontalAlignment: Text.AlignLeft; text: qsTr("costs") }
        }
        Repeater {
            model: view.viewModel.tiers
            RowLayer { width: table.width }
        }
    }
}
