import QtQuick
import QtQuick.Layouts
import Game.ui

GPopup {
    id: view
    required property GenericInputFieldPopup screen

    popup: screen
    title: screen.title
    firstFocus: input

    ColumnLayout {
        spacing: Theme.groupGap

        GField { id: input; widget: view.screen.input; replaceOnInput: true; Accessible.name: view.screen.title.text; Layout.fillWidth: true }
        GButton { widget: view.screen.confirm; kind: "main"; Layout.fillWidth: true }
    }
}
