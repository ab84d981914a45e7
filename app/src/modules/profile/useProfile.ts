import type { User } from "@kestrin/client";
import { useLogin } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";

/** Who is signed in: at once as the app knows them, and read anew behind that. */
export const useProfile = (): Load<User> => {
  const refresh = useLoad({
    key: ["profile"],
    load: ({ login }) => login.readUser().then(() => null),
  });
  return { ...refresh, data: useLogin((state) => state.user) };
};
