// Lint rule: every command to a thing goes through the queue of commands. The configuration names the exceptions: files
// that query devices or store their settings, and the connections that the queue uses.
const calls = /^(?:callDevice|handle(?:One|Two)WayDeviceRPCRequest)$/;

export const commandLine = {
  create: (context) => ({
    CallExpression({ callee }) {
      if (calls.test(callee.name ?? callee.property?.name))
        context.report({
          node: callee,
          message: "A command goes by useOutput, by useAction with `command`, or by `commands.send`.",
        });
    },
  }),
};
