/*
 * Starts one simulator with its port, host and OAuth secret from the environment, port 4600 when
 * PORT is unset, then prints how to sign in.
 */
import { ACCOUNTS, DEMO_PASSWORD, NEW_PANEL_CLAIM, startSimulator } from "./index";

const { url } = await startSimulator({
  port: Number(process.env.PORT ?? 4600),
  host: process.env.HOST,
  oauthSecret: process.env.OAUTH_SECRET,
});

console.log(`The simulator answers at ${url}\n\nSign in with the password ${DEMO_PASSWORD} as`);
for (const { email, who } of Object.values(ACCOUNTS)) console.log(`  ${email.padEnd(28)} ${who}`);
console.log(`\nA wall panel waits to be linked. Its QR code reads\n  ${NEW_PANEL_CLAIM}`);
