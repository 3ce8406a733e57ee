import QtQuick
import Game.ui

GMemberRow {
    required property MemberRow screen

    widget: screen.button
    marked: screen.marked
    status: screen.status.text
}
