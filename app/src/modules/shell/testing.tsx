import type { Authority, DeviceInfo } from "@kestrin/client";
import { createMemoryRouter, RouterProvider, type RouteObject } from "react-router";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { connectRouter } from "@/utils/appRouter";

interface Situation {
  path?: string;
  authority?: Authority;
  /** What the server finds for a text. */
  devices?: (text: string) => Promise<readonly Pick<DeviceInfo, "name" | "type">[]>;
}

/** The frame and its pages with somebody signed in. */
export const showShell = (
  routes: RouteObject[],
  { path = "/home", authority = "TENANT_ADMIN", devices = async () => [] }: Situation = {},
) => {
  // Has no `customerId`, so the device search asks for the tenant's devices even when the role is
  // a customer's.
  const user = { email: "ada@example.org", firstName: "Ada", authority };
  const found = async ({ textSearch }: { textSearch: string }) => ({ data: await devices(textSearch) });
  // Role and user must agree: the navigation reads `tokenScope`, the device search
  // `user.authority`. The empty page layout gives the role's default destinations.
  const services = {
    login: { state: createStore(() => ({ userLoaded: true, tokenScope: authority, user })) },
    pageLayouts: { pages: createStore(() => []) },
    notifications: { unread: { store: createStore(() => ({ count: 3 })) } },
    cloudStatus: { reachable: createStore(() => true) },
    entitlements: { current: createStore(() => undefined) },
    update: { state: createStore(() => ({ need: "none", release: {} })) },
    site: { here: createStore(() => undefined), load: async () => [] },
    client: { getDeviceService: () => ({ getTenantDeviceInfos: found }) },
  };
  const router = createMemoryRouter(routes, { initialEntries: [path] });
  // Connected before rendering, so that navigation from outside React already reaches this router.
  connectRouter((to, way) => router.navigate(to, way));
  showWith(services, <RouterProvider router={router} />);
  return router;
};
