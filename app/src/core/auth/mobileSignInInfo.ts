import { queryOptions } from "@tanstack/react-query";
import type { AppUpdate } from "@/utils/services/update/AppUpdate";

/** What a server tells everybody: its ways to sign in, and the versions of this app. */
export const mobileSignInInfo = ({ update }: { readonly update: AppUpdate }, server: string) =>
  queryOptions({ queryKey: ["mobileSignInInfo", server], queryFn: () => update.read() });
