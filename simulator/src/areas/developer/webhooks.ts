/*
 * Keeps the company's webhooks and simulates their deliveries. Creating and updating share one
 * reader that checks name, address and events before anything is stored. A test delivery is signed
 * with the webhook's secret and put in the outbox, and its outcome moves the failure count. The
 * secret is made on creation and shown in that reply alone.
 */
import { createHmac } from "node:crypto";
import { BlockList, isIP } from "node:net";
import type { Context } from "hono";
import { type Account, bodyOf, BrandRefusal } from "../../area";
import { type Owned, reach, sees } from "../../entities";
import type { Ground } from "../../ground";
import { type JsonRecord, listOf, toText } from "../../json";
import { accountOf } from "../people/people";
import { developers, newSecret, readName } from "./developers";

export interface Webhook extends Owned {
  readonly id: string;
  readonly secret: string;
  name: string;
  url: string;
  /** An empty list means every event. */
  events: string[];
  enabled: boolean;
  /** Failures since the last successful delivery. */
  failCount: number;
}

const EVENTS = [
  "alarm.raised",
  "alarm.cleared",
  "device.online",
  "device.offline",
  "automation.ran",
  "scene.ran",
];

const privateNetworks = new BlockList();
for (const network of "0.0.0.0/8 10.0.0.0/8 100.64.0.0/10 127.0.0.0/8 169.254.0.0/16 172.16.0.0/12 192.168.0.0/16 ::/127 fc00::/7 fe80::/10".split(
  " ",
)) {
  const [address = "", bits] = network.split("/");
  privateNetworks.addSubnet(address, Number(bits), isIP(address) === 6 ? "ipv6" : "ipv4");
}

function readUrl(sent: unknown) {
  const url = toText(sent);
  if (!/^https?:\/\//i.test(url) || !URL.canParse(url)) throw new BrandRefusal(400, "url_scheme");
  // The parsed host is examined, not the sent text, because parsing turns spellings such as 0x7f.1
  // into 127.0.0.1. It keeps the brackets around an IPv6 address, which `isIP` doesn't accept.
  const host = new URL(url).hostname.replaceAll(/[[\]]/g, "");
  // A numeric address is looked up in the ranges. A name is private if it has a single label, such
  // as "printer" or "localhost", or one of the listed endings; a final dot makes no difference.
  const isPrivate = isIP(host)
    ? privateNetworks.check(host, isIP(host) === 6 ? "ipv6" : "ipv4")
    : /^[^.]+\.?$|\.(local|localhost|internal)\.?$/.test(host);
  if (isPrivate) throw new BrandRefusal(400, "private_address");
  return url;
}

const readWebhook = ({ name, url, events }: JsonRecord) => ({
  name: readName(name),
  url: readUrl(url),
  events: listOf(events).map(toText),
});

const webhookJson = ({ id, name, url, events, enabled, failCount }: Webhook) => ({
  id,
  name,
  url,
  events,
  enabled,
  failCount,
});

/** Nothing leaves this machine: a delivery lands in the outbox, and a host that ends in ".invalid" never answers. */
export function createWebhooks(world: Ground) {
  const { brand, clock, outbox, people, random } = world;
  const { reader, writer } = developers(world, "module.webhooks");
  const all = new Map<string, Webhook>();
  // The right to change webhooks is checked first, so a caller without it is refused before the
  // lookup.
  const asked = (request: Context) => reach(writer(request), all.get(request.req.param("id") ?? ""));

  const add = ({ tenantId, customerId }: Account, sent: JsonRecord, failCount = 0) => {
    const made = {
      id: random.uuid(),
      tenantId,
      customerId,
      secret: newSecret("kss"),
      enabled: true,
      failCount,
    };
    // Only name, address and events are taken from what was sent, so a caller can't choose the id,
    // secret or owner. A refusal here leaves nothing stored.
    const webhook: Webhook = { ...readWebhook(sent), ...made };
    all.set(webhook.id, webhook);
    return webhook;
  };

  // Returns whether the host answered. The old data store in the demo starts at 3 failures, so a
  // test brings it to 4; one success sets any count back to 0.
  const deliver = (webhook: Webhook, event: string) => {
    const answers = !new URL(webhook.url).hostname.endsWith(".invalid");
    webhook.failCount = answers ? 0 : webhook.failCount + 1;
    if (!answers) return false;
    const text = JSON.stringify({ event, at: new Date(clock.now()).toISOString() });
    // Signs exactly the text that is sent. A receiver computes the same value from the body, so
    // the text mustn't be serialized again afterwards.
    const signature = `sha256=${createHmac("sha256", webhook.secret).update(text).digest("hex")}`;
    outbox.send({
      kind: "webhook",
      to: webhook.url,
      subject: event,
      text,
      headers: { "X-Kestrin-Signature": signature },
    });
    return true;
  };

  const demo = accountOf(people.demo.demo);
  add(demo, {
    name: "Maintenance desk",
    url: "https://desk.harbour.example/hooks",
    events: EVENTS.slice(0, 2),
  });
  add(demo, { name: "Old data store", url: "https://store.harbour.invalid/in" }, 3);

  brand.get("/api/webhooks", (request) => {
    const account = reader(request);
    const own = [...all.values()].filter((webhook) => sees(account, webhook));
    return request.json({ webhooks: own.map(webhookJson), events: EVENTS });
  });

  brand.post("/api/webhooks", async (request) => {
    const webhook = add(writer(request), await bodyOf(request));
    return request.json({ webhook: webhookJson(webhook), secret: webhook.secret }, 201);
  });

  brand.put("/api/webhooks/:id", async (request) => {
    const webhook = asked(request);
    // What was sent goes over the current values, so `{enabled: false}` alone keeps name, address
    // and events.
    const wanted: JsonRecord = { ...webhookJson(webhook), ...(await bodyOf(request)) };
    // The merged values are read in full before any is assigned, so a refusal leaves the webhook
    // unchanged. A sent `id` or `failCount` has no effect.
    Object.assign(webhook, readWebhook(wanted), { enabled: Boolean(wanted.enabled) });
    return request.json({ webhook: webhookJson(webhook) });
  });

  brand.post("/api/webhooks/:id/test", (request) => request.json({ ok: deliver(asked(request), "test") }));

  brand.delete("/api/webhooks/:id", (request) => request.json({ ok: all.delete(asked(request).id) }));

  return { all };
}
