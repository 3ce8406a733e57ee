import QtQuick
import QtQuick.Layouts
import Game.ui

/// The view of an AmountPicker: a slider, a text field and buttons. In a narrow popup, it has two rows.
GridLayout {
    id: picker

    property AmountPicker widget: null
    property string label: qsTr("amount")
    readonly property alias slider: slider
    readonly property alias field: field

    readonly property bool narrow: width < 420 ///< whether the slider has a row of its own

    component StepButton: GButton {
        required property string name
        implicitWidth: 44
        Accessible.name: name
    }

    visible: !widget || widget.visible
    enabled: !widget || widget.interactable
    columns: narrow ? 1 : 2
    columnSpacing: 12
    rowSpacing: Theme.gap

    onWidgetChanged: if (widget) widget.setView(picker)

    GText {
        visible: text !== ""
        text: picker.label
        font: Theme.smallBold
        color: Theme.muted
        Layout.columnSpan: picker.columns
        Layout.fillWidth: true
        Layout.bottomMargin: -4
        readAloud: false
    }
    RowLayout {
        spacing: 12

        StepButton { widget: picker.widget?.minus ?? null; icon.name: "minus"; name: qsTr("one_less") }
        GSlider {
            id: slider
            widget: picker.widget?.slider ?? null
            label: picker.label
            implicitWidth: 100
            Layout.fillWidth: true

            // The arrow keys change the amount by 1. The slider's own step is a fraction of the maximum, and may be too
            // small to have an effect.
            Keys.onLeftPressed: picker.widget?.step(-1)
            Keys.onRightPressed: picker.widget?.step(1)
        }
        StepButton { widget: picker.widget?.plus ?? null; icon.name: "plus"; name: qsTr("one_more") }
    }
    RowLayout {
        spacing: 12
        Layout.fillWidth: picker.narrow

        GField {
            id: field
            widget: picker.widget?.field ?? null
            implicitWidth: 118 // wide enough for ten digits
            inputMethodHints: Qt.ImhDigitsOnly
            Layout.fillWidth: true
            replaceOnInput: true
            Accessible.name: picker.label
        }
        GButton { widget: picker.widget?.maximum ?? null; text: qsTr("max"); Layout.maximumWidth: 100 }
    }
}
