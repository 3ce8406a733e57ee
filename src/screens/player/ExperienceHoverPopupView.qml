import QtQuick
import Game.player
import Game.ui

GPopover {
    id: view
    required property ExperienceHoverPopup screen

    popup: screen
    targetArea: screen.position

    GTooltip {
        title: view.screen.skillName.visible ? view.screen.skillName.text : ""
        text: view.screen.experienceText.text + (view.screen.toLevel.visible ? "\n" + view.screen.toLevel.text : "")
        below: view.below
        arrowX: view.arrowX
    }

    // Closes the popup when the keyboard focus moves.
    Connections {
        target: view.Window.window
        function onActiveFocusItemChanged() { view.screen.close.click() }
    }
}
