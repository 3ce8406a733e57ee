import QtQuick
import Game.debug
import Game.ui

Row {
    id: view
    required property DebugNumber screen

    spacing: 4

    GButton { widget: view.screen.decrease; width: 44; icon.name: "minus"; Accessible.name: qsTr("one_less") }
    GField { widget: view.screen.field; width: 92; placeholderText: qsTr("amount"); horizontalAlignment: TextInput.AlignHCenter }
    GButton { widget: view.screen.increase; width: 44; icon.name: "plus"; Accessible.name: qsTr("one_more") }
}
