import QtQuick
import Game.ui

/// A short message in the message bar. The title and the text are side by side. On a phone the bar is higher, for touch
/// input, and they are one below the other.
GSurface {
    id: toast

    property Widget title: null
    property Widget message: null
    property string caption ///< a fixed title, if there is no `title` widget
    property string text ///< a fixed text, if there is no `message` widget
    property bool hidesTitle: false ///< on a phone, hides the title, so that the text has two lines

    implicitWidth: Math.max(titleText.x + titleText.implicitWidth, messageText.x + messageText.implicitWidth) + 12
    implicitHeight: Theme.messageBarHeight - 2
    borderColor: Theme.inputBorder
    borderWidth: 1
    radius: Theme.innerRadius

    Accessible.role: Accessible.AlertMessage
    Accessible.name: titleText.plainText + ". " + messageText.plainText

    // Flashes when the toast appears, so that the player notices it.
    Rectangle {
        width: parent.width
        height: parent.height - toast.undersideHeight
        radius: toast.radius
        color: Theme.accent
        NumberAnimation on opacity { from: 0.7; to: 0; duration: 1200 }
    }
    Rectangle { x: 6; y: 5; width: 4; height: parent.height - 13; radius: 2; color: Theme.accent }
    GText {
        id: titleText
        x: 18
        y: Theme.phone ? 2 : 3
        width: Math.max(0, Math.min(implicitWidth, toast.width - x - 6))
        visible: !toast.hidesTitle
        widget: toast.title
        text: toast.caption || widgetText
        font: Theme.smallBold
        textColor: Theme.accentText
        readAloud: false
    }
    GText {
        id: messageText
        x: Theme.phone ? titleText.x : titleText.x + titleText.implicitWidth + Theme.gap
        y: toast.hidesTitle ? (toast.height - toast.undersideHeight - height) / 2 : Theme.phone ? 19 : titleText.y
        width: Math.max(0, toast.width - x - 10)
        wrapMode: toast.hidesTitle ? Text.Wrap : Text.NoWrap
        maximumLineCount: 2
        lineHeight: 1
        widget: toast.message
        text: toast.text || widgetText
        font: Theme.small
        readAloud: false
    }
}
