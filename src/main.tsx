import { bootstrapMain } from '@/app/start/bootstrapMain'

bootstrapMain()
