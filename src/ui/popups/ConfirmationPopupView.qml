import QtQuick
import QtQuick.Layouts
import Game.ui

GPopup {
    id: view
    required property ConfirmationPopup screen

    popup: screen
    title: screen.title
    icon: screen.accept.color === "danger" ? "help" : ""
    accentColor: Theme.danger
    // Makes the popup wider for long texts and buttons.
    frameWidth: screen.question.text.length > 200 || buttons.implicitWidth > 324 ? 520 : 372
    firstFocus: buttons.back

    ColumnLayout {
        spacing: 24

        GText { widget: view.screen.question; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GActions {
            id: buttons
            back.widget: view.screen.decline
            action.widget: view.screen.accept
            action.kind: view.screen.accept.color === "danger" ? "danger" : "main"
            Layout.fillWidth: true
        }
    }
}
