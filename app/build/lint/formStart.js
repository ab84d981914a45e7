// Lint rule: what a form starts from is read `once`. With `forget` a reload would take people's edits away.
const isForm = /\/form\/(FormSheet|SaveBar|useSavePage|useUnsavedGuard)$/;

export const formStart = {
  create(context) {
    let hasForm = false;
    return {
      ImportDeclaration({ source }) {
        hasForm ||= isForm.test(source.value);
      },
      Property(node) {
        if (hasForm && node.key.name === "forget" && node.value.value === true)
          context.report({ node, message: "What a form starts from is loaded with `once: true`." });
      },
    };
  },
};
