// Lint rule: whatever commands a thing goes the one line of commands. The files that ask devices or hold their settings,
// and the roads that the line takes, are named in the configuration.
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
