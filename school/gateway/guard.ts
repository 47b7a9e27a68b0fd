import type { FastifyRequest } from 'fastify';
import { sampleSettings } from '../../settings/sample';
import type { SchoolContext } from '../core/context';
import type { Service } from '../core/service';
import { type KeyPair, SignatureCheck } from './signature';

/** China's side of the gateway and everybody else's have a key and a secret each. */
const regionOf: Record<string, 'hk' | 'cn'> = { main: 'hk', cn: 'cn' };

function pairFor(request: FastifyRequest): KeyPair | undefined {
  const region = regionOf[(request.params as { side: string }).side];
  return region && { key: sampleSettings.gatewayKey[region], secret: sampleSettings.gatewaySecret[region] };
}

/** Refuses what is not signed as it should be, with the reason in a header. */
export function signedRequestsOnly(context: SchoolContext): Service['guard'] {
  const check = new SignatureCheck(pairFor, context.world.now);
  return (request, form, reply) => {
    const problem = check.problem(request, form.fields);
    if (problem === undefined) return false;
    context.misunderstand(`${request.url}: ${problem}`);
    const reason = { 'x-ca-request-id': request.id, 'x-ca-error-message': encodeURI(problem) };
    void reply.code(400).headers(reason).send();
    return true;
  };
}
