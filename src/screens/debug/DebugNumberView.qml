import QtQuick
import Game.debug
import Game.ui

Row {
    id: view
    required property DebugNumber viewModel

    spacing: 4

    GButton { widget: view.viewModel.decrease; width: 44; icon.name: "minus"; Accessible.name: qsTr("one_less") }
    GField { widget: view.viewModel.field; width: 92; placeholderText: qsTr("amount"); horizontalAlignment: TextInput.AlignHCenter }
    GButton { widget: view.viewModel.increase; width: 44; icon.name: "plus"; Accessible.name: qsTr("one_more") }
}
