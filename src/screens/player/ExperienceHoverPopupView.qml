import QtQuick
import Game.player
import Game.ui

GPopover {
    id: view
    required property ExperienceHoverPopup viewModel

    popup: viewModel
    targetArea: viewModel.position

    GTooltip {
        title: view.viewModel.skillName.visible ? view.viewModel.skillName.text : ""
        text: view.viewModel.experienceText.text + (view.viewModel.toLevel.visible ? "\n" + view.viewModel.toLevel.text : "")
        below: view.below
        arrowX: view.arrowX
    }

    // Closes the popup when the keyboard focus moves.
    Connections {
        target: view.Window.window
        function onActiveFocusItemChanged() { view.viewModel.close.click() }
    }
}
