import QtQuick
import Game.ui

/// An icon and a text side by side, centred, as on buttons.
Item {
    id: caption

    property string icon
    property int iconSize: 20
    property string markup
    property string text
    property color color: Theme.text
    property font font: Theme.bold

    readonly property int iconSpace: icon ? iconSize + (label.visible ? 8 : 0) : 0
    readonly property int textWidth: Math.ceil(measuredText.implicitWidth)

    implicitWidth: iconSpace + (label.visible ? textWidth : 0)
    implicitHeight: 20

    // Measures the text's full width. The label cannot do so, because its width changes when it shrinks the text.
    Text { id: measuredText; visible: false; text: label.text; textFormat: label.textFormat; font: caption.font }
    GIcon {
        id: captionIcon
        anchors.verticalCenter: parent.verticalCenter
        x: (caption.width - caption.iconSpace - (label.visible ? label.width : 0)) / 2
        visible: name !== ""
        name: caption.icon
        size: caption.iconSize
        color: caption.color
    }
    GText {
        id: label
        anchors.verticalCenter: parent.verticalCenter
        x: captionIcon.x + caption.iconSpace
        width: Math.min(caption.textWidth, caption.width - caption.iconSpace)
        visible: text !== ""
        markup: caption.markup
        text: markup ? widgetText : caption.text.slice(0, 300) // fitting a very long name would take minutes
        font: caption.font
        shrinkToFit: width < caption.textWidth && caption.height >= 36 // a link has space for one line only
        fontSizeMode: shrinkToFit ? Text.Fit : width < caption.textWidth ? Text.HorizontalFit : Text.FixedSize
        horizontalAlignment: Text.AlignHCenter
        lineHeight: 1
        color: caption.color
        readAloud: false
    }
}
