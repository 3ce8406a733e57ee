import QtQuick
import Game.party
import Game.ui

GRow {
    required property GroupApplicantEntry screen

    widget: screen.button
    icon.name: "three-friends"
}
