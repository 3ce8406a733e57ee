import QtQuick

/// Put into something, it lets it float a little around its own place.
Item {
    id: floating

    property Item target: parent
    property real animationDuration: 0.5
    property real moveAmount: 3

    Component.onCompleted: join(target.transform)

    function join(transforms) {
        transforms.push(drift)
    }

    Translate { id: drift }
    SequentialAnimation {
        running: floating.visible
        PauseAnimation { duration: floating.animationDuration * 1000 }
        SequentialAnimation {
            loops: Animation.Infinite
            NumberAnimation { target: drift; property: "y"; to: floating.moveAmount; duration: floating.animationDuration * 1000 }
            NumberAnimation { target: drift; property: "y"; to: -floating.moveAmount; duration: floating.animationDuration * 1000 }
        }
    }
}
