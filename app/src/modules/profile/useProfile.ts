import type { User } from "@kestrin/client";
import { useLogin } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";

/** The signed-in user: at once as the app knows them, and refreshed in the background. */
export const useProfile = (): Load<User> => {
  const refresh = useLoad({
    key: ["profile"],
    load: ({ login }) => login.readUser().then(() => null),
  });
  return { ...refresh, data: useLogin((state) => state.user) };
};
