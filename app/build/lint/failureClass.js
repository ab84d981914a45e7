// Lint rule: only utils/services/failure decides what a failure means. Code that checks the class itself could decide
// otherwise.
const classes = /^(?:OrvantaError|KestrinBackendException|DeviceRefusal|HeldBack|FormatError)$/;

export const failureClass = {
  create: (context) => ({
    BinaryExpression(node) {
      if (node.operator === "instanceof" && classes.test(node.right.name))
        context.report({ node, message: "failureOf, in utils/services/failure, tells what it means." });
    },
  }),
};
