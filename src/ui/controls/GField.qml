pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Templates as T
import Game.ui

/// A text field with one line, with a label above it and an error message below it.
T.TextField {
    id: field

    property TextField widget: null
    property string label
    property string error
    property string icon ///< at the left, for example in a search field
    property bool secret: widget && widget.masked ///< hides the typed text, and has a button to show it
    property bool showFocus: activeFocus
    property bool replaceOnInput: false ///< the first input replaces the whole text, as for amounts
    /// The description for screen readers. For a password it includes the label, because Qt hides the name of a
    /// password field as well as its text.
    readonly property string spokenDescription: {
        const details = error || (label ? placeholderText : "")
        return !secret ? details : details ? label + ". " + details : label
    }
    property bool isUntouched: false ///< no click or input since the field got the focus

    text: widget ? widget.text : ""
    visible: !widget || widget.visible
    enabled: !widget || widget.interactable
    maximumLength: widget && widget.limit ? widget.limit : 32767
    onWidgetChanged: if (widget) widget.setView(field)
    onTextEdited: {
        isUntouched = false
        if (widget)
            sendText()
    }
    onReleased: {
        if (isUntouched && replaceOnInput)
            selectTimer.start() // a popup may have focused the field before the click
        isUntouched = false
    }
    onAccepted: if (widget) widget.submit()
    onActiveFocusChanged: {
        if (widget)
            widget.focus(activeFocus)
        isUntouched = activeFocus
        if (activeFocus && replaceOnInput)
            selectTimer.start()
    }
    onVisibleChanged: if (!visible) showPassword.checked = false

    // Selects the text after the click has been handled, because the click itself sets the cursor and removes a
    // selection.
    Timer { id: selectTimer; interval: 0; onTriggered: field.selectAll() }

    /// Selects the text, so that the next input replaces it.
    function selectForReplacement() {
        isUntouched = true
        selectAll()
    }
    /// Sends the typed text to the game. If the game corrects the text, the cursor keeps its distance from the end.
    function sendText() {
        const typed = text, charactersAfterCursor = length - cursorPosition
        widget.edit(typed)
        if (text !== typed && !selectedText)
            cursorPosition = Math.max(0, length - charactersAfterCursor)
    }
    Connections {
        target: field.widget
        function onFocusedChanged() {
            if (field.widget.focused)
                field.forceActiveFocus()
            else if (field.activeFocus)
                field.focus = false
        }
        function onCorrected() {
            if (field.activeFocus)
                field.selectAll()
        }
    }

    implicitWidth: 200
    implicitHeight: 44 + topInset + (error ? 20 : 0)
    topInset: label ? 22 : 0
    bottomInset: error ? 20 : 0.5 / Theme.pixelsPerUnit // half a pixel, so that rounding does not clip the lower border
    topPadding: topInset
    bottomPadding: bottomInset
    leftPadding: icon ? 40 : 14
    rightPadding: secret ? 44 : 14
    verticalAlignment: TextInput.AlignVCenter
    font: Theme.body
    color: enabled ? Theme.text : Theme.disabledText
    selectionColor: Theme.activeUnderside
    selectedTextColor: Theme.text
    selectByMouse: true
    clip: true
    echoMode: secret && !showPassword.checked ? TextInput.Password : TextInput.Normal
    passwordCharacter: "•"
    renderType: Text.QtRendering

    // A cursor that does not blink, because each blink would draw a frame.
    cursorDelegate: Item {
        visible: field.showFocus
        width: 2

        Rectangle { x: 1; y: -2; width: 2; height: parent.height + 4; color: Theme.accent }
    }

    Accessible.name: label || placeholderText
    Accessible.description: spokenDescription
    // Restores the description, because Qt replaces it with the placeholder text when a screen reader starts.
    Accessible.onDescriptionChanged: if (Accessible.description !== spokenDescription) Accessible.description = Qt.binding(() => spokenDescription)

    background: GBox {
        radius: Theme.radius
        color: field.enabled ? Theme.recessed : Theme.disabledFill
        borderColor: !field.enabled ? Theme.disabledLine : field.showFocus ? Theme.focus : field.error ? Theme.danger : Theme.inputBorder
        borderWidth: field.showFocus ? 2 : 1

        GText {
            anchors { bottom: parent.top; bottomMargin: 4 }
            width: parent.width
            visible: text !== ""
            text: field.label
            font: Theme.smallBold
            color: Theme.muted
            readAloud: false
        }
        GIcon {
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            name: field.icon
            color: Theme.muted
        }
        GText {
            anchors { fill: parent; leftMargin: field.leftPadding; rightMargin: field.rightPadding }
            verticalAlignment: Text.AlignVCenter
            visible: !field.length && !field.preeditText
            text: field.placeholderText
            color: field.enabled ? Theme.muted : Theme.disabledText
            readAloud: false
        }
        GText {
            anchors { top: parent.bottom; topMargin: 2 }
            visible: text !== ""
            text: field.error
            font: Theme.noteBold
            color: Theme.danger
            Accessible.role: Accessible.AlertMessage
        }
    }

    GButton {
        id: showPassword
        anchors { right: parent.right; verticalCenter: parent.verticalCenter; verticalCenterOffset: (field.topInset - field.bottomInset) / 2 }
        visible: field.secret
        kind: "icon"
        text: qsTr("show_password")
        icon.name: "eye-target"
        checkable: true
        focusPolicy: Qt.NoFocus
    }
}
