// Lint rule: what people read comes from S, so that it exists in every language.
// A word that is the same in all of them (a unit, a name) may stand in a view.
const readAttribute =
  /^(?:alt|title|subtitle|placeholder|message|hint|text|aria-(?:label|description|valuetext)|\w*[lL]abel)$/;
const international =
  /\b(?:KESTRIN|[kM]?Wh?|[kMGT]B|km(?:\/h)?|k?Hz|dBm?|cm|mm|ms|kg|ID|OK|QR|Wi-Fi|LoRa|WLED|Loxone|Home Assistant)\b/g;
const hasWords = (text) => /\p{L}{2}/u.test(text.replaceAll(international, ""));

/** The parts of a child or an attribute that are literal text. */
function writtenTexts(node) {
  switch (node?.type) {
    case "JSXText":
      return hasWords(node.value) ? [node] : [];
    case "Literal":
      return typeof node.value === "string" && hasWords(node.value) ? [node] : [];
    case "TemplateLiteral":
      return node.quasis.some((part) => hasWords(part.value.cooked ?? "")) ? [node] : [];
    case "JSXExpressionContainer":
      return writtenTexts(node.expression);
    case "ConditionalExpression":
      return [node.consequent, node.alternate].flatMap(writtenTexts);
    case "LogicalExpression":
      return [node.left, node.right].flatMap(writtenTexts);
    default:
      return [];
  }
}

export const visibleText = {
  create(context) {
    const check = (nodes) => {
      for (const node of nodes.flatMap(writtenTexts))
        context.report({ node, message: "People read this: take it from S, in @/generated/S." });
    };
    return {
      JSXElement: (node) => check(node.children),
      JSXFragment: (node) => check(node.children),
      JSXAttribute: (node) => {
        if (readAttribute.test(String(node.name.name))) check([node.value]);
      },
    };
  },
};
