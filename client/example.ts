// With the simulator running: node --experimental-websocket --import tsx client/example.ts
import { DeviceId, memoryStorage, OrvantaClient } from "@kestrin/client";

const client = new OrvantaClient({ serverAddress: "http://localhost:4600", storage: memoryStorage() });
await client.login({ username: "demo@kestrin.example", password: "Kestrin-demo-1" });
const customerId = client.getAuthUser()?.customerId ?? "";
const devices = [];
// Pages count from zero, and `hasNext` starts as true so that the first one is always requested.
// Seven devices would take three rounds: 3, 3 and 1.
for (let page = 0, hasNext = true; hasNext; page++) {
  const found = await client.getDeviceService().getCustomerDeviceInfos(customerId, { pageSize: 3, page });
  console.log(`Page ${page + 1}:`, found.data.map(({ name, label }) => `${name} ${label}`).join(", "));
  devices.push(...found.data);
  hasNext = found.hasNext;
}
const id = devices.find(({ type }) => type === "KESTRIN-S1")?.id?.id ?? "";
/**
 * Subscribes before the first switch, so that updates can be printed while the calls below run.
 */
const stop = client.getTelemetryService().subscribe({
  entityId: DeviceId(id),
  type: "TIMESERIES",
  keys: ["do1"],
  onData: ({ data }) => console.log("Live:", data),
});
// One call at a time: each reply is awaited, then a second passes in which live values can arrive
// before the next switch.
for (const value of [1, 0, 1]) {
  const call = { method: "setOutput", params: { index: 1, value }, timeout: 5000 };
  console.log("Switched:", await client.getDeviceService().handleTwoWayDeviceRPCRequest(id, call));
  await new Promise((resolve) => setTimeout(resolve, 1000));
}
stop();
await client.logout();
