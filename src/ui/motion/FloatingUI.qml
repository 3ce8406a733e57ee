import QtQuick

/// Declare this in an item to make the item float up and down a little.
Item {
    id: floating

    property Item target: parent
    property real animationDuration: 0.5
    property real moveAmount: 3

    Component.onCompleted: addTranslationTo(target.transform)

    function addTranslationTo(transforms) {
        transforms.push(translation)
    }

    Translate { id: translation }
    SequentialAnimation {
        running: floating.visible
        PauseAnimation { duration: floating.animationDuration * 1000 }
        SequentialAnimation {
            loops: Animation.Infinite
            NumberAnimation { target: translation; property: "y"; to: floating.moveAmount; duration: floating.animationDuration * 1000 }
            NumberAnimation { target: translation; property: "y"; to: -floating.moveAmount; duration: floating.animationDuration * 1000 }
        }
    }
}
