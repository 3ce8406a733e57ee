import QtQuick
import Game.ui

/// A tooltip: a short text with an optional title.
GBubble {
    id: tip

    property string title
    property Widget widget: null ///< used instead of `text`
    property string text

    implicitWidth: Math.min(280, Math.max(titleText.implicitWidth, unwrappedText.implicitWidth) + 24)
    implicitHeight: (title ? 19 : 0) + (bodyText.text ? bodyText.height : 0) + 19

    Accessible.name: Theme.accessibleName([title, bodyText.plainText])

    GText { id: titleText; x: 12; y: 7; width: parent.width - 24; text: tip.title; font: Theme.bold; readAloud: false }
    GText {
        id: bodyText
        x: 12
        y: tip.title ? 26 : 9
        width: parent.width - 24
        widget: tip.widget
        text: tip.text || widgetText
        font: Theme.note
        color: tip.title ? Theme.muted : Theme.text
        wrapMode: Text.Wrap
        readAloud: false
    }
    // Measures the width of the text without line breaks.
    Text { id: unwrappedText; visible: false; text: bodyText.text; textFormat: bodyText.textFormat; font: bodyText.font }
}
