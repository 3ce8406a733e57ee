pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GSelectable {
    id: view
    required property CombatStyleEntry viewModel

    widget: viewModel.button
    selected: widget.value > 0
    implicitWidth: Math.ceil(textMetrics.advanceWidth) + 6
    implicitHeight: 52

    Accessible.role: Accessible.RadioButton

    background: GSurface {
        fillColor: view.selected ? Theme.activeFill : Theme.hover
        visible: view.selected || view.showHovered
        topColor: fillColor
        bottomColor: fillColor
        borderColor: view.selected ? Theme.accent : Theme.line
        borderWidth: view.selected ? 2 : 0
        radius: Theme.innerRadius
        undersideHeight: 0
        gloss: false
    }
    GFocusRing { visible: view.showFocus }
    TextMetrics { id: textMetrics; font: Theme.noteBold; text: view.text }

    GText {
        x: 2
        y: 7
        width: parent.width - 4
        horizontalAlignment: Text.AlignHCenter
        text: view.text
        font: view.selected ? Theme.bold : Theme.label
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Theme.smallestType
        color: view.selected ? "white" : Theme.secondaryText
        readAloud: false
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 28
        spacing: Theme.phone ? 3 : 6

        Repeater {
            model: view.viewModel.trainedSkills

            GIcon {
                required property string modelData
                name: modelData
                size: Theme.phone ? 15 : 17
                color: view.selected ? Theme.accentText : Theme.muted
            }
        }
    }
}
