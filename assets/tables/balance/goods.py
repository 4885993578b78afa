"""What the town's farms bring forth, and what it sells for."""
import curves
import sheet

# A flower sells for what so many seconds of fighting bring at its stage; trees sell for seeds.
FLOWERS = 25
FLOWER_SECONDS = 2
TREES = 14
TREE_SEEDS = (5, 5000)
VEGETABLES = 10


def build():
    prices = {
        "Flower": [curves.gold(stage) / 60 * FLOWER_SECONDS for stage in curves.due(FLOWERS)],
        "Tree": curves.steps(TREES, *TREE_SEEDS),
        "Vegetable": curves.steps(VEGETABLES, *TREE_SEEDS),
    }
    rows = [
        {
            "name": f"{kind}{number}",
            "inventoryType": "Produce",
            "produceType": f"{kind}{number}",
            "price": max(1, sheet.nice(price)),
            "spriteIcon": f"{kind}{number}",
            "grade": 1,
            "buildingOutputType": "Gold" if kind == "Flower" else "Seed",
        }
        for kind, values in prices.items()
        for number, price in enumerate(values, 1)
    ]
    sheet.write("InventoryProduce", rows)
