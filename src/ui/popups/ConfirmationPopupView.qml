import QtQuick
import QtQuick.Layouts
import Game.ui

GPopup {
    id: view
    required property ConfirmationPopup viewModel

    popup: viewModel
    title: viewModel.title
    icon: viewModel.accept.color === "danger" ? "help" : ""
    accentColor: Theme.danger
    // Makes the popup wider for long texts and buttons.
    frameWidth: viewModel.question.text.length > 200 || buttons.implicitWidth > 324 ? 520 : 372
    firstFocus: buttons.back

    ColumnLayout {
        spacing: 24

        GText { widget: view.viewModel.question; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GActions {
            id: buttons
            back.widget: view.viewModel.decline
            action.widget: view.viewModel.accept
            action.kind: view.viewModel.accept.color === "danger" ? "danger" : "main"
            Layout.fillWidth: true
        }
    }
}
