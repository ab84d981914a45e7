/*
 * Keeps the typed email and password in state and hands both to `login.signIn` on a press. Both
 * inputs are controlled, so what is sent is what the fields hold at the last render.
 */
import { useState } from "react";
import { KsGradientButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";

export const LoginRoadPage = () => {
  const { login } = useServices();
  const [email, setEmail] = useState("");
  const [password, setPassword] = useState("");
  return (
    <main>
      <label>
        {S.email} <input value={email} onChange={(event) => setEmail(event.target.value)} />
      </label>
      <label>
        {S.password} <input type="password" value={password} onChange={(event) => setPassword(event.target.value)} />
      </label>
      <KsGradientButton label={S.login} onPressed={() => void login.signIn(email, password)} />
    </main>
  );
};
