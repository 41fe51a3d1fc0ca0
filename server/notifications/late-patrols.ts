/*
 * Shows and changes whether somebody hears of late patrols. The records list those who are muted,
 * so a user who never chose is notified.
 */
import type { FastifyRequest } from 'fastify';
import { refusals } from '../api-error.ts';
import { type AddPaths, done, needs } from '../family.ts';

interface Own {
  Params: { userId: string };
  Querystring: { status?: string };
}

/** Whether somebody is told of patrols that haven't begun in time. */
export const latePatrols: AddPaths = (api, backEnd) => {
  const reads = needs('OVK_OP:rPatrolNot');
  // The user id in the path must be the caller's own; both routes call this before they answer.
  const own = ({ account, params }: FastifyRequest<Own>) => {
    if (Number(params.userId) !== account.userId) throw refusals.noRight();
    return account.userId;
  };

  api.get<Own>('/patrol/notification/config/:userId', reads, (request) => [
    { notificationStatus: !backEnd.records.latePatrolsMuted.includes(own(request)) },
  ]);

  api.put<Own>('/patrol/notification/set/status/:userId', reads, (request) => {
    const userId = own(request);
    // Taking the user out first keeps the id in the list once at most, however often they mute.
    // Any status but 'true', even a missing one, mutes.
    const others = backEnd.records.latePatrolsMuted.filter((id) => id !== userId);
    backEnd.records.latePatrolsMuted = request.query.status === 'true' ? others : [...others, userId];
    return done;
  });
};
