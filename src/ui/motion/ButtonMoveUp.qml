import QtQuick
import Game.ui

/// Declare this in a button to raise the button while the pointer is on it.
Item {
    id: mover

    property Item target: parent
    property bool canAnimate: true
    property real cooldownAfterExitingHover: 0.05

    readonly property bool hovered: hoverHandler.hovered && target.enabled
    property bool raised: false

    function enable() {
        canAnimate = true
    }
    function disable() {
        canAnimate = false
        raised = false
    }

    onHoveredChanged: {
        if (hovered) {
            raised = canAnimate
        } else {
            disable()
            cooldown.restart()
        }
    }
    Component.onCompleted: addTranslationTo(target.transform)

    function addTranslationTo(transforms) {
        transforms.push(translation)
    }

    HoverHandler { id: hoverHandler; parent: mover.target }
    Timer { id: cooldown; interval: mover.cooldownAfterExitingHover * 1000; onTriggered: mover.enable() }
    Translate {
        id: translation
        y: mover.raised ? -10 : 0
        Behavior on y { NumberAnimation { duration: Theme.quickDuration } }
    }
}
