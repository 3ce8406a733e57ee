import QtQuick
import Game.ui

/// A switch with a label. A click on the label also moves the switch.
GPressable {
    id: toggle

    readonly property var source: widget // a Toggle, untyped because GPressable declares it as Widget
    property bool on: source?.on ?? false

    acceptsSwipes: true
    implicitWidth: 52 + (text ? implicitContentWidth + 12 : 0)
    implicitHeight: 44
    leftPadding: 64

    onClicked: {
        if (source)
            source.toggle()
        else
            on = !on
    }

    Accessible.role: Accessible.CheckBox
    Accessible.checkable: true
    Accessible.checked: on

    background: Item {
        GBox {
            y: (parent.height - height) / 2
            width: 52
            height: 30
            radius: 15
            color: !toggle.enabled ? Theme.disabledFill : toggle.on ? Theme.activeUnderside : Theme.recessed
            borderColor: !toggle.enabled ? Theme.disabledLine : toggle.on ? Theme.accent : Theme.inputBorder
            borderWidth: toggle.enabled && toggle.on ? 2 : 1

            Rectangle {
                x: toggle.on ? 25 : 4
                y: 4
                width: 22
                height: 22
                radius: 11
                color: !toggle.enabled ? Theme.line : toggle.on ? Theme.text : toggle.showHovered ? Theme.secondaryText : Theme.muted
                Behavior on x { NumberAnimation { duration: Theme.quickDuration } }

                GIcon {
                    anchors.centerIn: parent
                    visible: toggle.on
                    name: "tick"
                    size: 18
                    color: toggle.enabled ? Theme.activeUnderside : Theme.disabledFill
                }
            }
            GFocusRing { visible: toggle.showFocus; cornerRadius: 15 }
        }
    }
    contentItem: GText {
        verticalAlignment: Text.AlignVCenter
        text: toggle.text
        wrapMode: Text.Wrap
        maximumLineCount: 2
        color: toggle.enabled ? Theme.text : Theme.disabledText
        readAloud: false
    }
}
