"""Lists and maps as YAML that people can read: what is flat stands on one line."""


def flow(value):
    if isinstance(value, dict):
        return "{ " + ", ".join(f"{key}: {flow(each)}" for key, each in value.items()) + " }"
    if isinstance(value, (list, tuple)):
        return "[" + ", ".join(map(flow, value)) + "]"
    if isinstance(value, bool):
        return str(value).lower()
    if isinstance(value, str):
        return f'"{value}"' if value.startswith("#") else value
    return f"{round(value, 3) + 0:g}"


def nested(value):
    """Whether there is a map further down."""
    parts = value.values() if isinstance(value, dict) else value if isinstance(value, (list, tuple)) else ()
    return any(isinstance(part, dict) or nested(part) for part in parts)


def block(value):
    if isinstance(value, dict):
        for key, each in value.items():
            if nested(each):
                yield f"{key}:"
                yield from ("  " + line for line in block(each))
            else:
                yield f"{key}: {flow(each)}"
    else:
        for each in value:
            first, *rest = block(each) if nested(each) else [flow(each)]
            yield "- " + first
            yield from ("  " + line for line in rest)
