import Game.inventory

EquipmentBoard {
    required property EquipmentFigure screen

    places: screen.places
}
