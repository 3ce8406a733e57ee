import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property ReviewPromptPopup screen

    popup: screen
    caption: qsTr("review_prompt_title")
    firstFocus: buttons.action

    ColumnLayout {
        spacing: Theme.groupGap

        GText { text: qsTr("review_prompt_question"); wrapMode: Text.Wrap; Layout.fillWidth: true }
        GActions {
            id: buttons
            back { widget: view.screen.neverAskAgain; text: qsTr("review_prompt_never") }
            action { widget: view.screen.review; text: qsTr("review_prompt_review") }
            Layout.fillWidth: true
        }
    }
}
