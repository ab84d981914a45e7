import { spawn } from "node:child_process";
import { installPackages } from "./install.mjs";

const simulator = `http://localhost:${process.env.PORT ?? 4600}`;
const app = "http://localhost:4500";

installPackages();

const run = (command, ...args) => {
  const child = spawn(process.execPath, [command, ...args], { stdio: ["ignore", "ignore", "inherit"] });
  child.on("exit", (code) => process.exit(code ?? 0));
  process.on("exit", () => child.kill());
};

const answers = (address) =>
  fetch(address).then(
    () => true,
    () => false,
  );
const isUp = async (address) => {
  while (!(await answers(address))) await new Promise((resolve) => setTimeout(resolve, 50));
};

for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => process.exit(0));

if (!(await answers(simulator))) run("node_modules/tsx/dist/cli.mjs", "simulator/src/main.ts");
if (!(await answers(app)))
  run("node_modules/vite/bin/vite.js", "app", "--port", "4500", "--strictPort", "--bypass-lock");
await Promise.all([isUp(simulator), isUp(app)]);

const { demo } = await fetch(`${simulator}/simulator/accounts`).then((reply) => reply.json());
console.log(`
  KESTRIN is up:  ${app}
  Sign in with    ${demo.email}
  and password    ${demo.password}
`);
