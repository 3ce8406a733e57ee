import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A slider, which can also be moved with the arrow keys.
T.Slider {
    id: slider

    property Slider widget: null
    property string label ///< name for screen readers
    property bool showFocus: visualFocus

    from: widget ? widget.minimum : 0
    to: widget ? widget.maximum : 1
    stepSize: widget && widget.wholeNumbers ? 1 : 0
    snapMode: T.Slider.SnapAlways
    value: widget ? widget.value : 0
    visible: !widget || widget.visible
    enabled: !widget || widget.interactable
    focusPolicy: Qt.TabFocus
    implicitWidth: 180
    implicitHeight: 44

    onWidgetChanged: if (widget) widget.setView(slider)
    onPressedChanged: if (widget) widget.drag(pressed)
    onMoved: {
        if (!widget)
            return
        widget.move(value)
        value = Qt.binding(() => widget.value) // the game may have changed or rejected the value
    }

    Accessible.name: label

    background: GBox {
        y: (slider.height - height) / 2
        width: slider.width
        height: 10
        radius: 5
        color: Theme.recessed
        borderColor: slider.enabled ? Theme.inputBorder : Theme.disabledLine
        borderWidth: 1

        Rectangle {
            visible: slider.enabled
            x: 1
            y: 1
            width: slider.handle.x + 14
            height: 8
            radius: 4
            color: Theme.accent
        }
    }
    handle: Item {
        x: slider.visualPosition * (slider.width - width)
        y: (slider.height - height) / 2
        width: 28
        height: 28

        Rectangle {
            visible: slider.enabled
            y: 2
            width: 28
            height: 28
            radius: 14
            color: Theme.activeUnderside
        }
        Rectangle {
            width: 28
            height: 28
            radius: 14
            color: slider.enabled ? Theme.text : Theme.disabledLine
        }
        Rectangle {
            x: 10
            y: 10
            width: 8
            height: 8
            radius: 4
            color: slider.enabled ? Theme.activeUnderside : Theme.disabledText
        }
        GFocusRing { visible: slider.showFocus; cornerRadius: 14 }
    }
}
