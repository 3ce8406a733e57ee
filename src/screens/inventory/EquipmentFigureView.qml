import Game.inventory

EquipmentSlotGrid {
    required property EquipmentFigure viewModel

    slotModel: viewModel.slotTiles
}
