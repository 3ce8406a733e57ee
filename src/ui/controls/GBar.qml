import QtQuick
import Game.ui

/// A bar with a value from 0 to 1. `kind` is "health", "experience", "task" or "attack". Changes are animated over the
/// duration that the widget sets. The default is half a second for health and experience, and none for others.
Item {
    id: bar

    property Widget widget: null
    property string kind: "task"
    property real value: widget ? widget.value : 0
    property real seconds: widget && widget.animationSeconds ? widget.animationSeconds : isStat ? Theme.barDuration / 1000 : 0
    property string text: widget ? widget.text : "" ///< shown in the middle of the bar

    readonly property bool isStat: kind === "health" || kind === "experience"
    /// Whether the bar contains text. The bar is then darker, so that the white text is readable.
    readonly property bool hasText: text !== "" && kind !== "health"
    readonly property color color: widget && widget.color ? Theme.color(widget.color) : kind === "health" ? Theme.health
        : kind === "experience" ? Theme.info : kind === "attack" ? Theme.secondaryText : Theme.accent

    property real displayedValue: 0 ///< moves towards `value`
    property real startValue: 0
    property double startTime: 0

    visible: !widget || widget.visible
    implicitWidth: 180
    implicitHeight: kind === "health" ? 28 : kind === "experience" ? 10 : kind === "attack" ? 8 : 11

    Accessible.role: Accessible.ProgressBar
    Accessible.name: text || qsTr("percentage").replace("{0}", Math.round(value * 100))

    onWidgetChanged: if (widget) widget.setView(bar)
    onValueChanged: {
        startValue = displayedValue
        startTime = Date.now()
        animate()
    }
    onVisibleChanged: animate()
    Component.onCompleted: {
        animation.stop() // an animation may have started before the item was complete
        displayedValue = value
    }

    // Starts or continues the animation. It stops while the bar is hidden, because it would still cause frames to be
    // drawn.
    function animate() {
        animation.stop()
        // Does not animate changes of less than three pixels, because each frame takes processor time.
        const isVisibleChange = Math.abs(value - startValue) * width * Theme.pixelsPerUnit >= 3
        const progress = seconds > 0 && isVisibleChange ? Math.min(1, (Date.now() - startTime) / 1000 / seconds) : 1
        displayedValue = startValue + (value - startValue) * progress
        if (progress < 1 && visible) {
            animation.to = value
            animation.duration = seconds * 1000 * (1 - progress)
            animation.start()
        }
    }

    NumberAnimation {
        id: animation
        target: bar
        property: "displayedValue"
        easing.type: bar.isStat ? Easing.OutCubic : Easing.Linear
    }

    GBox {
        anchors.fill: parent
        radius: height / 2
        color: Theme.recessed
        borderColor: Theme.darkest
        borderWidth: 1
    }
    GSurface {
        visible: bar.displayedValue > 0.001
        x: 1
        y: 1
        width: Math.max(height, (bar.width - 2) * Math.min(1, bar.displayedValue))
        height: bar.height - 2
        radius: height / 2
        undersideHeight: 0
        gloss: false
        topColor: bar.hasText ? Qt.darker(bar.color, 1.8) : Qt.lighter(bar.color, bar.kind === "health" ? 1.06 : 1.13)
        bottomColor: Qt.darker(bar.color, bar.hasText ? 2.2 : 1.22)
    }
    GText {
        anchors.centerIn: parent
        visible: text !== ""
        text: bar.text.replace(/ ?\/ ?/, " / ") // the same spacing for all bars
        font: bar.height < 24 ? Theme.noteBold : Theme.largeBold // the largest font that fits
        color: "white"
        style: Text.Raised
        styleColor: Theme.darkest
        readAloud: false
    }
}
