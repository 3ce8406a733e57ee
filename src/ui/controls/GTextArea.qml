pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A text field with several lines and a label above it. Long texts scroll. Their length is not limited.
FocusScope {
    id: field

    property TextField widget: null
    property string label
    readonly property bool showFocus: area.activeFocus

    visible: !widget || widget.visible
    enabled: !widget || widget.interactable
    implicitWidth: 200
    implicitHeight: frame.y + 168
    onWidgetChanged: if (widget) widget.setView(field)

    GText {
        visible: text !== ""
        text: field.label
        font: Theme.smallBold
        color: Theme.muted
        readAloud: false
    }
    GBox {
        id: frame
        y: field.label ? 22 : 0
        width: field.width
        height: field.height - y
        radius: Theme.radius
        color: field.enabled ? Theme.recessed : Theme.disabledFill
        borderColor: !field.enabled ? Theme.disabledLine : field.showFocus ? Theme.focus : Theme.inputBorder
        borderWidth: field.showFocus ? 2 : 1
    }
    Flickable {
        anchors { fill: frame; margins: 2 }
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        T.ScrollBar.vertical: GScrollBar {}

        T.TextArea.flickable: T.TextArea {
            id: area
            focus: true
            text: field.widget ? field.widget.text : ""
            onTextChanged: if (field.widget && area.activeFocus) field.widget.edit(text)
            onActiveFocusChanged: if (field.widget) field.widget.focus(area.activeFocus)

            implicitHeight: contentHeight + topPadding + bottomPadding
            padding: 10
            leftPadding: 12
            rightPadding: 14
            wrapMode: TextEdit.Wrap
            textFormat: TextEdit.PlainText
            font: Theme.body
            color: field.enabled ? Theme.text : Theme.disabledText
            selectionColor: Theme.activeUnderside
            selectedTextColor: Theme.text
            selectByMouse: true
            renderType: Text.QtRendering

            // A cursor that does not blink, because each blink would draw a frame.
            cursorDelegate: Rectangle { visible: field.showFocus; width: 2; color: Theme.accent }

            // The Tab key moves the focus, as in other fields, instead of inserting a tab.
            Keys.onTabPressed: area.nextItemInFocusChain(true).forceActiveFocus(Qt.TabFocusReason)
            Keys.onBacktabPressed: area.nextItemInFocusChain(false).forceActiveFocus(Qt.BacktabFocusReason)

            Accessible.name: field.label
        }
    }
}
