import QtQuick
import Game.ui

/// An icon and a text side by side in the middle, as on buttons.
Item {
    id: caption

    property string icon
    property int iconSize: 20
    property string markup
    property string text
    property color color: Theme.text
    property font font: Theme.bold

    readonly property int pictureRoom: icon ? iconSize + (label.visible ? 8 : 0) : 0

    implicitWidth: pictureRoom + (label.visible ? Math.ceil(label.implicitWidth) : 0)
    implicitHeight: 20

    GIcon {
        id: picture
        anchors.verticalCenter: parent.verticalCenter
        x: (caption.width - caption.pictureRoom - (label.visible ? label.width : 0)) / 2
        visible: name !== ""
        name: caption.icon
        size: caption.iconSize
        color: caption.color
    }
    GText {
        id: label
        anchors.verticalCenter: parent.verticalCenter
        x: picture.x + caption.pictureRoom
        width: Math.min(Math.ceil(implicitWidth), caption.width - caption.pictureRoom)
        visible: text !== ""
        markup: caption.markup
        text: markup ? styled : caption.text
        font: caption.font
        color: caption.color
        Accessible.ignored: true
    }
}
