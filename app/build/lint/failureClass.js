// Lint rule: what a failure means, utils/services/failure knows alone. Each look at the class would judge it anew.
const classes = /^(?:OrvantaError|KestrinBackendException|DeviceRefusal|HeldBack|FormatError)$/;

export const failureClass = {
  create: (context) => ({
    BinaryExpression(node) {
      if (node.operator === "instanceof" && classes.test(node.right.name))
        context.report({ node, message: "failureOf, in utils/services/failure, tells what it means." });
    },
  }),
};
