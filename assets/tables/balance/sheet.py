"""Writes computed columns into the tables' CSV files; what was written there by hand stays."""
import csv
import pathlib

TABLES = pathlib.Path(__file__).resolve().parent.parent


def text(value):
    """A value as its cell: bundles as "Gold:5, Ruby:2", lists with commas, numbers without noise."""
    if isinstance(value, bool):
        return "true" if value else "false"
    if isinstance(value, float):
        return f"{value:.6g}" if abs(value) < 1e15 else str(int(value))
    if isinstance(value, dict):
        return ", ".join(f"{key}:{text(amount)}" for key, amount in value.items())
    if isinstance(value, (list, tuple)):
        return ", ".join(text(item) for item in value)
    return "" if value is None else str(value)


def read(table):
    """The rows of a table by name; none when there is no file yet."""
    path = TABLES / f"{table}.csv"
    if not path.exists():
        return {}
    with open(path, newline="", encoding="utf-8") as file:
        return {row["name"]: row for row in csv.DictReader(file)}


def write(table, rows, columns=None):
    """Rows are dictionaries with a name. Columns that they do not mention keep what the file says,
    by the row's name; rows that are not among them go."""
    old = read(table)
    names = list(columns or [])
    for source in [*old.values(), *rows]:
        names += [name for name in source if name not in names]
    names.remove("name")
    with open(TABLES / f"{table}.csv", "w", newline="", encoding="utf-8") as file:
        writer = csv.DictWriter(file, ["name", *names], lineterminator="\n")
        writer.writeheader()
        for row in rows:
            cells = {**old.get(row["name"], {}), **{key: text(value) for key, value in row.items()}}
            writer.writerow(cells)


def nice(value, digits=2):
    """Rounded to so many leading digits, as prices look good: 1234 is 1200."""
    value = int(value)
    unit = 10 ** max(0, len(str(value)) - digits)
    return (value + unit // 2) // unit * unit
