import QtQuick

/// Keeps the pointer, its wheel and fingers from whatever lies beneath.
MouseArea {
    anchors.fill: parent
    acceptedButtons: Qt.AllButtons
    hoverEnabled: true
    onWheel: wheel => wheel.accepted = true
}
