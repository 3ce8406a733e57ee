import QtQuick
import QtQuick.Layouts
import Game.account
import Game.ui

GPopup {
    id: view
    required property ReviewPromptPopup viewModel

    popup: viewModel
    caption: qsTr("review_prompt_title")
    firstFocus: buttons.action

    ColumnLayout {
        spacing: Theme.groupGap

        GText { text: qsTr("review_prompt_question"); wrapMode: Text.Wrap; Layout.fillWidth: true }
        GActions {
            id: buttons
            back { widget: view.viewModel.neverAskAgain; text: qsTr("review_prompt_never") }
            action { widget: view.viewModel.review; text: qsTr("review_prompt_review") }
            Layout.fillWidth: true
        }
    }
}
