import QtQuick
import QtQuick.Layouts
import Game.ui

GPopup {
    id: view
    required property GenericInputFieldPopup viewModel

    popup: viewModel
    title: viewModel.title
    firstFocus: input

    ColumnLayout {
        spacing: Theme.groupGap

        GField { id: input; widget: view.viewModel.input; replaceOnInput: true; Accessible.name: view.viewModel.title.text; Layout.fillWidth: true }
        GButton { widget: view.viewModel.confirm; kind: "main"; Layout.fillWidth: true }
    }
}
